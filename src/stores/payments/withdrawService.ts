import { post, typedParams } from 'kovan-util/service';

export const WITHDRAW_WEHCHAT = 1;

export const withdrawTypes = [
  {
    id: WITHDRAW_WEHCHAT,
    code: 'wechat_app',
    label: '微信零钱',
    icon: 'wechatpay',
    desc: '每日转出次数上限10次，单日转出金额上限5000元',
  },
];

/**
 * Requests that transfer money to WeChat. Amounts are in fen. If a transfer exceeds the daily limit, the
 * request fails with code 403 and a `WithdrawLimitInfo`.
 */
export const withdrawService = {
  postWithdraw: post('withdraw/towechat', typedParams<{ withdraw_type: number; amount: number }>, {
    limited: true,
  }),
  postMerchantWithdraw: post(
    'withdraw/merchant-towechat',
    typedParams<{ amount: number; stadium_id: number; is_force: number }>,
    { limited: true },
  ),
};
