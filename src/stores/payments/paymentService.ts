import { get, post, typedParams } from 'kovan-util/service';

/** A payment order that the servers have prepared for WeChat. It is passed to `pay` unchanged. */
export type WechatOrder = Record<string, unknown>;

/** The sale of a membership card. Money is in fen. */
export interface CardSale {
  id: number;
  username?: string;
  mobile?: string;
  /** Amount paid. `recharge_present` is the bonus added to the card. */
  fee?: number;
  recharge_present?: number;
  paid_at?: string;
  paid_time?: string;
  channel_code?: string;
}

/**
 * Price of the AI box in fen, whether it is paid as a deposit or to buy the box. Used if the servers send no
 * amount.
 */
export const defaultBoxFee = 500_000;

/** Requests about payments. Amounts are in fen. */
export const paymentService = {
  getRechargeList: get('payment/list-stadium-recharge', {
    stadium_id: 0,
    from_time: '',
    to_time: '',
    page: 1,
    page_size: 6,
    card_cate: '',
  }).returns<{ page_list?: CardSale[]; data?: CardSale[]; total?: number; total_fee?: number } | null>(),
  postBalanceRecharge: post(
    'payment/balance-recharge',
    typedParams<{ fee: number; recharge_type: number }>,
  ).returns<WechatOrder>(),
  postDeposit: post('payment/stadium-deposit-recharge', {
    stadium_id: 0,
    fee: defaultBoxFee,
  }).returns<WechatOrder>(),
  postAiIntelligence: post('payment/intelligence-recharge', { fee: defaultBoxFee }).returns<WechatOrder>(),
};
