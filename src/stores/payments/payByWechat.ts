import { trackScreen } from 'kovan-state/scope';
import { toastClose } from 'kovan-state/toast';
import { Failure } from 'kovan-util/failure';
import { notPaidText, pay } from 'kovan-util/wechat';
import type { WechatOrder } from './paymentService';

/**
 * Pays with WeChat. Every payment in the app goes through this function. `post` is the request that makes the
 * servers prepare an order; WeChat then collects the money. Once WeChat has confirmed the payment, resolves
 * to the servers' response, with WeChat's `result` added.
 *
 * Call this in the `send` option of `sendChange`, together with a `repeatGuard`. If the outcome of a payment
 * is unknown, the manager is then asked for confirmation before paying again.
 *
 *     this.sendChange('pay', { send: () => payByWechat(paymentService.postDeposit({ fee })), repeatGuard });
 *
 * If the order was part of the response to another request, pass it as `{ data: order }`.
 */
export async function payByWechat<Reply extends { data: WechatOrder }>(
  post: Reply | Promise<Reply>,
): Promise<Reply & { result: unknown }> {
  const isHere = trackScreen();
  const reply = await post;
  // Don't open WeChat if the manager has moved on to another screen.
  if (!isHere()) throw new Failure(notPaidText);
  // Close the loading toast. Otherwise, it would still cover the app if the manager left WeChat without a
  // result.
  toastClose();
  return { ...reply, result: await pay(reply.data) };
}
