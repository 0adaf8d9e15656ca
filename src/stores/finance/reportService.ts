import { fields, get, post } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';
import type { AiBusinessReport } from './aiBusinessReport';
import type { FinanceMonth } from './financeService';

export const headCount = '人';

export interface BusinessFeeItem {
  name: string;
  code: string;
  tip?: string;
  unit?: string;
  /** Fen, or persons where the unit is `headCount`. Below 0: not filled in yet. */
  cost?: number | null;
}

export interface RealTimeFinance {
  advance_money?: number;
  bill_money?: number;
  earning_money?: number;
  cost_money?: number;
  items?: BusinessFeeItem[] | null;
  income_items?: BusinessFeeItem[] | null;
}

/** A section of the profit report, a row of it, or a sub-row. */
export interface ReportRow {
  name: string;
  /** Yuan to show, with or without "元". */
  value?: string | null;
  cost?: number;
  is_add?: boolean | number | string;
  is_expand?: boolean | number | string;
  /** The title of its orders. */
  desc?: string;
  click?: {
    /** "edit" or "bill" */
    key?: string;
    /** What the dialog says, or the filter of the orders. */
    param?: {
      item_name?: string;
      tip?: string;
      total_money?: number;
      unit?: string;
      [more: string]: unknown;
    } | null;
  } | null;
  items?: ReportRow[] | null;
}

export interface ProfitReport {
  profit_money?: number;
  earning_money?: number;
  cost_money?: number;
  items?: { items?: ReportRow[] | null } | null;
}

export interface TaxAmountItem {
  title: string;
  money_title?: string;
  money?: number;
}

type Days = { stadium_id: number; date_start: string; date_end: string };
type Sample = { is_sample: number };
type Period = { stadium_id: number; valid_time_start: string; valid_time_end: string };
type Fee = { item_name: string; item_code: string; fee: number; is_tax: 0 };

export const reportService = {
  getRealTime: get('finance/month-realtime', fields<Days>).gives<RealTimeFinance | null>(),
  postFee: post('finance/update-item', fields<Period & Fee>),
  getReport: get('finance/report', fields<Days & Sample>).gives<ProfitReport | null>(),
  getAiReport: get(
    'finance/ai-report',
    fields<Omit<Days, 'date_end'> & Sample>,
  ).gives<AiBusinessReport | null>(),
  /** They are worded like months. */
  getQuarters: get('finance/quarter-list', ofVenue).gives<FinanceMonth[] | null>(),
  getTaxAmounts: get('finance/list-for-earning', (period: Period) => ({
    ...period,
    list_type: 'tax',
  })).gives<{
    items?: TaxAmountItem[] | null;
  } | null>(),
};
