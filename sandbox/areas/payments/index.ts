import { now } from 'kovan-util/clock';
import { settings } from 'kovan-util/settings';
import { type Call, open, type Routes, refuse } from '../../types';
import { perWorld } from '../../world';

/** Callbacks for unpaid orders, by their `prepayId`. Each runs once its order is paid. */
const paymentCallbacks = perWorld(() => new Map<string, () => unknown>());

/**
 * Returns the order that the app passes to WeChat. `onPaid` runs when WeChat reports the payment, and never
 * if the manager cancels.
 */
export function wechatOrder({ world, params }: Call, onPaid: () => unknown = () => {}) {
  const prepayId = `wx-prepay-${world.nextId()}`;
  paymentCallbacks(world).set(prepayId, onPaid);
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
  /** Called by the app's stand-in for WeChat, as WeChat calls the real servers. */
  'POST payment/wechat-notify': open(({ world, params }) => {
    const onPaid = paymentCallbacks(world).get(params.prepay_id) ?? refuse('订单不存在或已支付');
    paymentCallbacks(world).delete(params.prepay_id);
    onPaid();
  }),
};
