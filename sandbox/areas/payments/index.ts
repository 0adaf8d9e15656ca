import { now } from 'kovan-util/clock';
import { settings } from 'kovan-util/settings';
import { type Call, open, type Routes, refuse } from '../../types';
import { part } from '../../world';

/** What happens once an order is paid, by its id. */
const unpaid = part(() => new Map<string, () => unknown>());

/** What the app hands to WeChat. `onPaid` runs when WeChat reports the money, and never after a cancel. */
export function wechatOrder({ world, params }: Call, onPaid: () => unknown = () => {}) {
  const prepayId = `wx-prepay-${world.nextId()}`;
  unpaid(world).set(prepayId, onPaid);
  return {
    appId: 'wx-sandbox',
    partnerId: '1900000109',
    prepayId,
    nonceStr: 'sandbox',
    timeStamp: String(now().unix()),
    package: 'Sign=WXPay',
    sign: 'sandbox',
    fee: Number(params.fee) || 0,
    sandbox: { notifyUrl: `${settings.environments.正式.api}payment/wechat-notify?prepay_id=${prepayId}` },
  };
}

export const payments: Routes = {
  /** Called by the browser's stand-in for WeChat, as WeChat calls the real servers. */
  'POST payment/wechat-notify': open(({ world, params }) => {
    const onPaid = unpaid(world).get(params.prepay_id) ?? refuse('订单不存在或已支付');
    unpaid(world).delete(params.prepay_id);
    onPaid();
  }),
};
