import { get, post, typedParams } from 'kovan-util/service';
import { venueParams } from '../venueParams';
import type { AiBusinessReport } from './aiBusinessReport';
import type { FinanceMonth } from './financeService';

export const peopleUnit = '人';

export interface BusinessFeeItem {
  name: string;
  code: string;
  tip?: string;
  unit?: string;
  /** In fen, or a number of people if `unit` is `peopleUnit`. Negative until it has been filled in. */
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

/** A section of the profit report, a row in a section, or a sub-row. */
export interface ReportRow {
  name: string;
  /** Amount in yuan as it is displayed, with or without "元". */
  value?: string | null;
  cost?: number;
  is_add?: boolean | number | string;
  is_expand?: boolean | number | string;
  /** Title of the page with the row's orders. */
  desc?: string;
  click?: {
    /**
     * What a tap on the row does: "edit" opens a dialog for the amount, "bill" opens the row's orders if it
     * has no sub-rows.
     */
    key?: string;
    /** If `key` is "edit", the content of the dialog; if it is "bill", the filter for the row's orders. */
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
  getRealTime: get('finance/month-realtime', typedParams<Days>).returns<RealTimeFinance | null>(),
  postFee: post('finance/update-item', typedParams<Period & Fee>),
  getReport: get('finance/report', typedParams<Days & Sample>).returns<ProfitReport | null>(),
  getAiReport: get(
    'finance/ai-report',
    typedParams<Omit<Days, 'date_end'> & Sample>,
  ).returns<AiBusinessReport | null>(),
  /** Returns quarters. Each has the form of a `FinanceMonth`. */
  getQuarters: get('finance/quarter-list', venueParams).returns<FinanceMonth[] | null>(),
  getTaxAmounts: get('finance/list-for-earning', (period: Period) => ({
    ...period,
    list_type: 'tax',
  })).returns<{
    items?: TaxAmountItem[] | null;
  } | null>(),
};
