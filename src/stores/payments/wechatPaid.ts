import { inScope } from 'kovan-state/scope';
import { toastClose } from 'kovan-state/toast';
import { Failure, quietly } from 'kovan-util/failure';
import { pay } from 'kovan-util/wechat';
import type { WechatOrder } from './paymentService';

interface Around {
  /** Asked when the order has come: WeChat doesn't open over a screen that has nothing to do with it. */
  isWanted?: () => boolean;
  /** Reads what the payment has changed. Nobody waits for it, and its failure is no failed payment. */
  reload?: () => unknown;
}

/**
 * The road of every payment: the servers prepare an order, WeChat collects it. Resolves with the servers' reply
 * once WeChat has the money, and never rejects after that. The caller runs it once at a time and tells the outcome.
 * An order that has come with the reply to a save is handed in as `{ data: order }`.
 *
 *     await wechatPaid(paymentService.postDeposit({ fee }), { reload: this.load }).catch(this.rejectWith);
 */
export async function wechatPaid<Reply extends { data: WechatOrder }>(
  post: Reply | Promise<Reply>,
  { isWanted, reload }: Around = {},
): Promise<Reply> {
  const reply = await inScope(Promise.resolve(post));
  if (isWanted && !isWanted()) throw new Failure('', { stale: true });
  // WeChat may never answer, and the toast would lock the whole app.
  toastClose();
  await pay(reply.data);
  quietly(Promise.resolve().then(reload));
  return reply;
}
