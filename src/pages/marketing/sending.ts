import { confirm } from 'kovan-state/alerts';
import { currentScope } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';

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
