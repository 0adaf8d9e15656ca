import { get, typedParams } from 'kovan-util/service';
import { exportParams, longTimeout } from './billService';

/** The purchase of a membership card. Amounts are in fen. */
export interface CardSaleOrderRow {
  id: number;
  /** The amount paid. `recharge_present` is the bonus that the card got in addition. */
  fee?: number;
  recharge_present?: number;
  user_name?: string;
  trade_no?: string;
  created_time?: string;
  channel_code?: string;
  /** Several names are comma-separated. */
  channel_name?: string;
  paid_time?: string;
  paid_at?: string;
}

/** The rows are in either `data` or `page_list`. The totals cover all pages. */
export interface SalePage {
  data?: CardSaleOrderRow[] | null;
  page_list?: CardSaleOrderRow[] | null;
  total?: number;
  total_fee?: number;
}

export interface SaleQuery {
  stadium_id: number;
  from_time?: string;
  to_time?: string;
  channel_code: string;
  search_key: string;
  /**
   * 1: only membership cards that the platform has designed (AI会员卡), 0: only the venue's own. If missing,
   * both.
   */
  card_cate?: number;
  user_id?: number;
}

type Paged = SaleQuery & Record<'page' | 'page_size' | 'pageSize', number>;

const venueSalesPath = 'payment/list-stadium-recharge-info';

/** Requests for the membership cards that a venue has sold. */
export const saleService = {
  getSales: get(venueSalesPath, typedParams<Paged>).returns<SalePage | null>(),
  getSalesOfPlayer: get('payment/list-stadium-vip-recharge', typedParams<Paged>).returns<SalePage | null>(),
  /** Returns the URL of an export file with all matching sales. */
  getSalesExport: get(
    venueSalesPath,
    (query: SaleQuery) => ({ ...query, ...exportParams }),
    longTimeout,
  ).returns<string | null>(),
};
