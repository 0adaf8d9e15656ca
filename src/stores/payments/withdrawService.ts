import { fields, post } from 'kovan-util/service';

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

/** Amounts are fen. The day's limit refuses with 403 and a `WithdrawLimitInfo`. */
export const withdrawService = {
  postWithdraw: post('withdraw/towechat', fields<{ withdraw_type: number; amount: number }>, {
    limited: true,
  }),
  postMerchantWithdraw: post(
    'withdraw/merchant-towechat',
    fields<{ amount: number; stadium_id: number; is_force: number }>,
    { limited: true },
  ),
};
