import { confirm } from 'kovan-state/alerts';

/**
 * For the `before` of a payment for more time. A colleague may have paid since the manager has read until when the
 * service runs: he is told, and pays a second time only if he says so. `expiry` is for reading.
 */
export const agreeToRenewal = (hasMoved: boolean, expiry: string) =>
  !hasMoved ||
  confirm({
    title: '到期时间已变化',
    contentText: `${expiry}。\n可能已有人付款，是否仍要支付？`,
    cancelText: '返回',
    confirmText: '继续支付',
  });
