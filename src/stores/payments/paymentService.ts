import { fields, get, post } from 'kovan-util/service';

/** What the servers have prepared for WeChat. It goes to `pay` unchanged. */
export type WechatOrder = Record<string, unknown>;

/** The sale of a membership card. Money is fen. */
export interface CardSale {
  id: number;
  username?: string;
  mobile?: string;
  /** What was paid, and what the card got on top of it. */
  fee?: number;
  recharge_present?: number;
  paid_at?: string;
  paid_time?: string;
  channel_code?: string;
}

/** Fen: what the AI box costs, as a deposit or to buy, where the servers name no amount. */
export const usualBoxFee = 500_000;

/** Amounts are fen. */
export const paymentService = {
  getRechargeList: get('payment/list-stadium-recharge', {
    stadium_id: 0,
    from_time: '',
    to_time: '',
    page: 1,
    page_size: 6,
    card_cate: '',
  }).gives<{ page_list?: CardSale[]; data?: CardSale[]; total?: number; total_fee?: number } | null>(),
  postBalanceRecharge: post(
    'payment/balance-recharge',
    fields<{ fee: number; recharge_type: number }>,
  ).gives<WechatOrder>(),
  postDeposit: post('payment/stadium-deposit-recharge', {
    stadium_id: 0,
    fee: usualBoxFee,
  }).gives<WechatOrder>(),
  postAiIntelligence: post('payment/intelligence-recharge', { fee: usualBoxFee }).gives<WechatOrder>(),
};
