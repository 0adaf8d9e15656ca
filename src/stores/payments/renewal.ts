import { confirm } from 'kovan-state/alerts';

/**
 * Asks whether to pay again if the expiry date has changed since the manager last saw it: a colleague may
 * have paid already. The dialog shows `expiry`. Call this in the `before` option of `sendChange`, for
 * payments that extend a service.
 */
export const confirmRenewal = (hasChanged: boolean, expiry: string) =>
  !hasChanged ||
  confirm({
    title: '到期时间已变化',
    contentText: `${expiry}。\n可能已有人付款，是否仍要支付？`,
    cancelText: '返回',
    confirmText: '继续支付',
  });
