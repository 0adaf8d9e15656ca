import { alert, confirm, fetchWith } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, forUser, place } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { quietly } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { reloadUser } from '@/stores/accounts/profile';

const [sending, asking] = ['marketing.send', 'marketing.ask'];

export const isSending = () => alert().loading(sending);

/** One send at a time, from the tap to its outcome, with the questions between. Failures tell themselves. */
export const sendOnce = (send: () => Promise<unknown>) => quietly(alert().baseFetch(sending, send));

const waitFor = <T>(request: () => Promise<T>) => fetchWith(asking, request).catch(alert().rejectWith);

/** A request that spends nothing. Its answer is not for one who has left the screen. */
export const check = <T>(request: () => Promise<T>) => waitFor(() => whileAsked(place, request()));

/** Sends that got no answer, and may have gone out all the same. They outlast the screen. */
const doubts = new Set<string>();

const keyOf = (subject: string) => JSON.stringify([currentScope(), subject]);

/** A request that must not be made twice. `subject`: what is sent, to know it again when its answer is lost. */
export async function attempt<T>(subject: string, request: () => Promise<T>): Promise<T> {
  const key = keyOf(subject);
  try {
    const reply = await request();
    doubts.delete(key);
    return reply;
  } catch (cause) {
    if (!isRefusal(cause)) doubts.add(key);
    throw cause;
  }
}

/** An `attempt` that may cost money. */
export const deliver = <T>(subject: string, request: () => Promise<T>): Promise<T> =>
  attempt(subject, () => waitFor(() => forUser(request()))).finally(reloadUser);

/**
 * After a send without an answer the same one may take effect a second time. `records`: where it would show. `act`:
 * what the sending is called. `risk`: what would happen twice.
 */
export const mayRepeat = async (subject: string, records = '账单记录', act = '发送', risk = '扣费') =>
  !doubts.has(keyOf(subject)) ||
  confirm({
    title: `上一次${act}可能已受理`,
    contentText: `再次${act}可能重复${risk}，\n请先核对${records}。`,
    cancelText: '返回',
    confirmText: `继续${act}`,
  });

export type Cost = 'none' | 'charged' | 'short';

/** Asks before a send that costs money; where the balance is too low, it leads to the recharge instead. */
export async function agreeToCost(cost: Cost, message = ''): Promise<boolean> {
  if (cost === 'none') return true;
  const isShort = cost === 'short';
  const agrees = await confirm({
    title: '重要确认',
    contentText: message,
    cancelText: '返回',
    confirmText: isShort ? '去充值' : '确认继续',
  });
  if (agrees && isShort) rootStore.nav.navigate('PlatformRechargePage');
  return agrees && !isShort;
}
