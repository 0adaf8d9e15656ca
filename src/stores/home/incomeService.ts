import { get, post } from 'kovan-util/service';
import { BILL_VALID, STAGE_OVER } from '../orders/codes';
import type { BillTotals } from '../orders/types';

/** What a venue received on one day. Money is fen. */
export interface PaidInDay {
  /** "YYYY-MM-DD" */
  d: string;
  billcount?: number;
  billsum?: number;
  rechargecount?: number;
  rechargesum?: number;
}

/** What the platform's services earned for a venue in one month. */
export interface MonthEarning {
  total?: number;
  count?: number;
  /** By the robot. */
  kikototal?: number;
  kikocount?: number;
  /** By the orders of an AI venue. */
  kovantotal?: number;
  kovancount?: number;
  /** The wages that were saved. */
  members_payment?: number;
  /** By marketing for high and low hours. */
  gaoditotal?: number;
  gaodicount?: number;
}

/** By month, "YYYY-MM". */
export type ByMonth<Value> = Record<string, Value | null> | null;

const ofYear = { page: 1, page_size: 13, stadium_id: 0, year: '' };

/** Orders whose money has come through the platform. */
export const received = {
  version: '3',
  money_type: 2,
  bill_status: BILL_VALID,
  pay_status: 1,
  channel_code: 'balance,wechat_app',
};

/** What a venue received and earned, period by period. */
export const incomeService = {
  getPaidInDays: get('turnover/paid-in-amount', { page: 1, page_size: 40, stadium_id: 0, month: '' }).gives<
    PaidInDay[] | null
  >(),
  getEarningByYear: get('earning/ai-by-year', ofYear).gives<ByMonth<MonthEarning>>(),
  getAddedIncomeByYear: get('earning/ai-by-year', { ...ofYear, is_new: 1 }).gives<ByMonth<number>>(),
  /** Of the orders that are over: first the bookings, then the card sales. */
  getReceiptSummary: get('turnover/summary-header', {
    ...received,
    stadium_id: 0,
    bill_stage: STAGE_OVER,
    valid_time_start: '',
    valid_time_end: '',
  }).gives<(BillTotals | null)[] | null>(),
  postSalesDurationPage: post('user/login-admin', { stadium_id: 0 }).gives<{ murl?: string } | null>(),
};
