import { post } from 'kovan-util/service';

/** What the servers have prepared for WeChat. It goes to `pay` unchanged. */
export type WechatOrder = Record<string, unknown>;

/** Fen: what the AI box costs, as a deposit or to buy, where the servers name no amount. */
export const usualBoxFee = 500_000;

/** Amounts are fen. */
export const paymentService = {
  postDeposit: post('payment/stadium-deposit-recharge', {
    stadium_id: 0,
    fee: usualBoxFee,
  }).gives<WechatOrder>(),
  postAiIntelligence: post('payment/intelligence-recharge', { fee: usualBoxFee }).gives<WechatOrder>(),
};
