import { get } from 'kovan-util/service';
import type { SettlementRecordRow } from '../finance/types';

/**
 * The filter of a line of a statement or a report, with that line's figures. The server wrote it and gets all of
 * it back. Money is fen; null counts as absent.
 */
export interface SettleListParams {
  list_type?: string | number | null;
  /** The figure that was tapped in the books. */
  total_fee?: number | null;
  /** What the orders cost; below 0 it isn't told. */
  total?: number | null;
  total_settle?: number | null;
  /** By kind: the amount that is split, returned or shared. */
  total_money?: number | null;
  total_add?: number | null;
  vip_money?: number | null;
  block_money?: number | null;
  rebate_money?: number | null;
  title_cost?: string | null;
  title_settle?: string | null;
  /** These two count by being there, also as 0. */
  has_vip?: unknown;
  has_profit?: unknown;
  [more: string]: unknown;
}

/** An order as the server words it for a statement. */
export interface SettleBillRow {
  id: number;
  /** A tag before the title. */
  status?: string;
  title?: string;
  /** The face value of a card. */
  extra?: number;
  created_time?: string;
  ChannelName?: string;
  channel_name?: string;
  money_title?: string;
  money?: number;
  /** Below 0 it isn't told. */
  cost?: number;
  /** For the order's own screen. */
  params?: Record<string, unknown> | null;
  /** Set here, when the order was changed on its own screen. */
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
    // A line that named a page would bring the same rows for ever.
    page,
  })).gives<SettleBillPage | null>();

/** The orders behind a line of a statement or a report. */
export const settleListService = {
  getEarningBills: list('bill/list-for-earning'),
  getFinanceBills: list('finance/list-for-earning'),
  getSettleBills: list('bill/list-for-settle-v2'),
  /** Behind a fee stand further lines, in place of orders. */
  getFeeCycle: get(
    'bill/list-for-settle-v2',
    (params: SettleListParams) => params,
  ).gives<Partial<SettlementRecordRow> | null>(),
};

export const settleRowsOf = (page?: SettleBillPage | null): SettleBillRow[] =>
  [page?.items, page?.page_list, page?.data].find((rows) => rows?.length) ?? [];
