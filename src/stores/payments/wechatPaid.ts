import { stillHere } from 'kovan-state/scope';
import { toastClose } from 'kovan-state/toast';
import { Failure } from 'kovan-util/failure';
import { notPaid, pay } from 'kovan-util/wechat';
import type { WechatOrder } from './paymentService';

/**
 * The road of every payment: the servers prepare an order, WeChat collects it. Resolves with the servers' reply
 * and WeChat's `result` once that has the money. It is the `send` of a change, whose `once` asks before a second
 * payment after one whose outcome isn't known:
 *
 *     this.sendChange('pay', { send: () => wechatPaid(paymentService.postDeposit({ fee })), reload, once });
 *
 * An order that has come with the reply to a save is handed in as `{ data: order }`.
 */
export async function wechatPaid<Reply extends { data: WechatOrder }>(
  post: Reply | Promise<Reply>,
): Promise<Reply & { result: unknown }> {
  const isHere = stillHere();
  const reply = await post;
  // WeChat doesn't open over a screen that has nothing to do with it.
  if (!isHere()) throw new Failure(notPaid);
  // The toast would lie over the app if the manager comes back without an answer.
  toastClose();
  return { ...reply, result: await pay(reply.data) };
}
