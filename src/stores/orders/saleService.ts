import { fields, get } from 'kovan-util/service';
import { asFile, patient } from './billService';

/** The purchase of a membership card. Money is fen. */
export interface CardSaleOrderRow {
  id: number;
  /** What was paid, and what the card got on top of it. */
  fee?: number;
  recharge_present?: number;
  user_name?: string;
  trade_no?: string;
  created_time?: string;
  channel_code?: string;
  /** Several are joined by commas. */
  channel_name?: string;
  paid_time?: string;
  paid_at?: string;
}

/** The rows come under either name; the totals are those of all pages. */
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
  /** 1 the platform's AI cards, 0 the manager's own. */
  card_cate?: number;
  user_id?: number;
}

type Paged = SaleQuery & Record<'page' | 'page_size' | 'pageSize', number>;

const ofVenue = 'payment/list-stadium-recharge-info';

/** The cards that a venue has sold. */
export const saleService = {
  getSales: get(ofVenue, fields<Paged>).gives<SalePage | null>(),
  getSalesOfPlayer: get('payment/list-stadium-vip-recharge', fields<Paged>).gives<SalePage | null>(),
  /** Answers the address of a file. */
  getSalesExport: get(ofVenue, (query: SaleQuery) => ({ ...query, ...asFile }), patient).gives<
    string | null
  >(),
};
