import { get, post, typedParams } from 'kovan-util/service';
import type { BillRecord } from '../orders/types';

/** A movement of money at a venue, or a change to a membership card. */
export interface TradeLogRow {
  id: number;
  stadium_id: number;
  /** Type of the transaction. `tradeTypes` lists those that the app has to recognise. */
  type: number | string;
  /** Direction of the money: 1 in, -1 out. */
  op?: number;
  /** Amount in fen. */
  fee?: number;
  title?: string;
  /** Name of the transaction's type. `remark2` is a note on the transaction. */
  remark?: string;
  remark2?: string;
  created_time: string;
  date_desc?: string;
  /** Empty if the row records the expiry of a card that can still be extended. */
  channel_code?: string;
  bill_id?: number;
  bill?: BillRecord | null;
  /** What a tap on the row opens. Ignored if `api` isn't set. */
  click?: { api?: unknown; page_key?: string; param?: object } | null;
}

export interface TradeChannel {
  id: number;
  name: string;
  code: string;
}

interface TradeQuery {
  start?: string;
  end?: string;
  user_id?: number;
  stadium_id?: number;
  channel?: string;
}

const queryOf = ({ start, end, user_id = 0, stadium_id = 0, channel = '' }: TradeQuery = {}) => ({
  time_start: start,
  time_end: end,
  user_id,
  stadium_id,
  channel,
});

export interface CardExtension {
  stadiumId: number;
  vipId: number;
  tradeLogId: number;
  /** "YYYY-MM-DD" */
  delayTo: string;
}

export type TradePage = { page?: number; data?: TradeLogRow[] | null } | null;

export const tradeService = {
  getTradeList: get(
    'trade-log/list-v2',
    ({ page = 1, pageSize = 6, ...query }: TradeQuery & { page?: number; pageSize?: number } = {}) => ({
      page,
      page_size: pageSize,
      ...queryOf(query),
    }),
  ).returns<TradePage>(),
  /**
   * Returns the transactions of the member `vip_id`. If `card_id` is set, returns only those of that
   * membership card.
   */
  getMemberTrades: get(
    'trade-log/list-v2',
    typedParams<TradeQuery & { page: number; vip_id: number; card_id?: number }>,
  ).returns<TradePage>(),
  /** Returns the amounts spent with one card, in fen. */
  postCardCosts: post(
    'user/extra-info',
    typedParams<{ user_id: number; card_id: number; stadium_id: number }>,
  ).returns<{
    monthly_cost?: number;
    all_cost?: number;
  } | null>(),
  getTradeTypes: get('trade-log/list-channel', { retryTime: 3 }).returns<TradeChannel[] | null>(),
  getTradeTotal: get('trade-log/in-and-out-v2', queryOf).returns<{ in?: number; out?: number } | null>(),
  postVipCardTimeExpand: post('stadium-balance/time-expand', (to: CardExtension) => ({
    stadium_id: to.stadiumId,
    vip_id: to.vipId,
    trade_log_id: to.tradeLogId,
    delay_to: to.delayTo,
  })),
};
