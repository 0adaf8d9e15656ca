import { get, post } from 'kovan-util/service';
import { BILL_VALID, STAGE_OVER } from '../orders/codes';
import type { BillTotals } from '../orders/types';

/** Payments that a venue received on one day. Amounts are in fen. */
export interface DailyPayments {
  /** "YYYY-MM-DD" */
  d: string;
  billcount?: number;
  billsum?: number;
  rechargecount?: number;
  rechargesum?: number;
}

/** Income of a venue from the platform's services in one month. */
export interface MonthEarning {
  total?: number;
  count?: number;
  /** Income from the assistant robot. */
  kikototal?: number;
  kikocount?: number;
  /** Income from the orders of an AI venue. */
  kovantotal?: number;
  kovancount?: number;
  /** Despite the name, the labour costs that the venue has saved. */
  members_payment?: number;
  /** Income from marketing for peak and off-peak hours. */
  gaoditotal?: number;
  gaodicount?: number;
}

/** Values by month; the keys are "YYYY-MM". */
export type ByMonth<Value> = Record<string, Value | null> | null;

const yearParams = { page: 1, page_size: 13, stadium_id: 0, year: '' };

/** Filter for orders whose money was received through the platform. */
export const receivedFilter = {
  version: '3',
  money_type: 2,
  bill_status: BILL_VALID,
  pay_status: 1,
  channel_code: 'balance,wechat_app',
};

/** Requests for a venue's payments and earnings by period. */
export const incomeService = {
  getPaidInDays: get('turnover/paid-in-amount', { page: 1, page_size: 40, stadium_id: 0, month: '' }).returns<
    DailyPayments[] | null
  >(),
  getEarningByYear: get('earning/ai-by-year', yearParams).returns<ByMonth<MonthEarning>>(),
  getAddedIncomeByYear: get('earning/ai-by-year', { ...yearParams, is_new: 1 }).returns<ByMonth<number>>(),
  /** Returns the totals of finished orders: first the bookings, then the card sales. */
  getReceiptSummary: get('turnover/summary-header', {
    ...receivedFilter,
    stadium_id: 0,
    bill_stage: STAGE_OVER,
    valid_time_start: '',
    valid_time_end: '',
  }).returns<(BillTotals | null)[] | null>(),
  postSalesDurationPage: post('user/login-admin', { stadium_id: 0 }).returns<{ murl?: string } | null>(),
};
