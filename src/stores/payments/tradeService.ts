import { fields, get, post } from 'kovan-util/service';
import type { BillRecord } from '../orders/types';

/** One movement of somebody's money at a venue, or a change of a membership card. */
export interface TradeLogRow {
  id: number;
  stadium_id: number;
  /** Its kind; those that the app tells apart are the `tradeKinds`. */
  type: number | string;
  /** 1 in, -1 out. */
  op?: number;
  /** Fen. */
  fee?: number;
  title?: string;
  /** The kind of movement in words, and a note on it. */
  remark?: string;
  remark2?: string;
  created_time: string;
  date_desc?: string;
  /** Empty on an expiry that can still be undone. */
  channel_code?: string;
  bill_id?: number;
  bill?: BillRecord | null;
  /** What a tap opens, as long as `api` is set. */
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
  ).gives<TradePage>(),
  /** Of the member `vip_id`; with `card_id`, of that card only. */
  getMemberTrades: get(
    'trade-log/list-v2',
    fields<TradeQuery & { page: number; vip_id: number; card_id?: number }>,
  ).gives<TradePage>(),
  /** What was spent with one card, in fen. */
  postCardCosts: post(
    'user/extra-info',
    fields<{ user_id: number; card_id: number; stadium_id: number }>,
  ).gives<{
    monthly_cost?: number;
    all_cost?: number;
  } | null>(),
  getTradeTypes: get('trade-log/list-channel', { retryTime: 3 }).gives<TradeChannel[] | null>(),
  getTradeTotal: get('trade-log/in-and-out-v2', queryOf).gives<{ in?: number; out?: number } | null>(),
  postVipCardTimeExpand: post('stadium-balance/time-expand', (to: CardExtension) => ({
    stadium_id: to.stadiumId,
    vip_id: to.vipId,
    trade_log_id: to.tradeLogId,
    delay_to: to.delayTo,
  })),
};
