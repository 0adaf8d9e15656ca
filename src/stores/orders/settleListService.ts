import { get } from 'kovan-util/service';
import type { SettlementRecordRow } from '../finance/types';

/**
 * Filter and amounts that the server has sent for a line in a statement or a report. They are all sent back
 * to request the orders behind that line. Amounts are in fen; `null` means missing.
 */
export interface SettleListParams {
  list_type?: string | number | null;
  /** The amount that was tapped in the finance report. */
  total_fee?: number | null;
  /** Price of the orders; not shown if negative. */
  total?: number | null;
  total_settle?: number | null;
  /**
   * Depending on the type of line: the amount that the venue and the platform share, or that one of them
   * returns to the other.
   */
  total_money?: number | null;
  total_add?: number | null;
  vip_money?: number | null;
  block_money?: number | null;
  rebate_money?: number | null;
  title_cost?: string | null;
  title_settle?: string | null;
  /** Any value except `null` means true, even 0. The same applies to `has_profit`. */
  has_vip?: unknown;
  has_profit?: unknown;
  [more: string]: unknown;
}

/**
 * A row in the list behind a line of a statement or a report, such as an order or a sold membership card. The
 * servers supply the labels.
 */
export interface SettleBillRow {
  id: number;
  /** A tag in front of the title. */
  status?: string;
  title?: string;
  /** For a membership card that was sold: its face value. */
  extra?: number;
  created_time?: string;
  ChannelName?: string;
  channel_name?: string;
  money_title?: string;
  money?: number;
  /** Price of the order; not shown if negative. */
  cost?: number;
  /** Parameters for the order's own screen. */
  params?: Record<string, unknown> | null;
  /** Set by the app after the order was changed on its own screen. */
  bill_status?: number;
}

export interface SettleBillPage {
  items?: SettleBillRow[] | null;
  page_list?: SettleBillRow[] | null;
  data?: SettleBillRow[] | null;
  total_count?: number;
  total_money?: number;
  total_cost?: number;
}

export const settlePageSize = 10;

const list = (path: string) =>
  get(path, (stadium_id: number, page: number, params: SettleListParams) => ({
    stadium_id,
    page_size: settlePageSize,
    pageSize: settlePageSize,
    ...params,
    // `page` comes last, so that a page in `params` can't replace it. Otherwise, the same rows would load
    // forever.
    page,
  })).returns<SettleBillPage | null>();

/** Requests for the orders behind a line of a statement or a report. */
export const settleListService = {
  getEarningBills: list('bill/list-for-earning'),
  getFinanceBills: list('finance/list-for-earning'),
  getSettleBills: list('bill/list-for-settle-v2'),
  /**
   * Returns the breakdown of a fee in a statement. Tapping the fee opens this breakdown instead of a list of
   * orders.
   */
  getFeeCycle: get(
    'bill/list-for-settle-v2',
    (params: SettleListParams) => params,
  ).returns<Partial<SettlementRecordRow> | null>(),
};

export const settleRowsOf = (page?: SettleBillPage | null): SettleBillRow[] =>
  [page?.items, page?.page_list, page?.data].find((rows) => rows?.length) ?? [];
