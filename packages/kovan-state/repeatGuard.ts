import { now } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { storage } from 'kovan-util/storage';
import { rootStore } from './rootStore';
import { userKey } from './scope';
import { safeStorage } from './userVenueStorage';

/**
 * Keeps a change from taking effect twice: if its outcome is unclear, the manager is asked before it is sent
 * again.
 */
export interface RepeatGuard<Reply = unknown, Earlier = any> {
  /**
   * Identifies the change and whom it is about: `spending 12` contains the member's id, `staff 101` the
   * venue's. After a lost response, the manager is asked before every further change with this key, even at
   * another venue. The key is stored on the device, so it must not contain people's names or phone numbers.
   */
  key: string;
  /** Name of the change, such as "订场", to use in the question to the manager. */
  action: string;
  /** Where the manager can check whether the change took effect, such as "订单列表". */
  shownIn: string;
  /**
   * Whether `onSuccess` clears the form. A manager who left the screen and comes back then finds nothing to
   * send again, so there is no need to ask.
   */
  clearsForm?: boolean;
  /**
   * Looks for the change on the servers after its response was lost. Resolves to what the response would have
   * been, or to `undefined` if the change isn't there.
   */
  findExisting?: (earlier: Earlier | undefined) => Promise<Reply | undefined>;
  /**
   * Reads the existing records just before the change is sent, so that `findExisting` can compare. Needed if
   * there may already be records like the new one, because finding one would then prove nothing. If this
   * fails, `findExisting` gets `undefined`.
   */
  readBefore?: () => Promise<Earlier>;
}

/**
 * Returns `readBefore` and `findExisting` for a change that adds a row to a list. The change took effect if
 * the list has a new row that passes `matches`.
 */
export const newRowGuard = <Row extends { id?: unknown }>(
  read: () => Promise<{ data?: Row[] | null }>,
  matches: (row: Row) => boolean = () => true,
) => {
  const rows = async () => (await read()).data ?? [];
  return {
    readBefore: async () => (await rows()).map(({ id }) => String(id)),
    findExisting: async (earlier: string[] | undefined) =>
      earlier && (await rows()).find((row) => !earlier.includes(String(row.id)) && matches(row)),
  };
};

/**
 * How long an unclear outcome is remembered, in milliseconds. After a day, the manager will have seen in the
 * lists whether the change took effect.
 */
const day = 24 * 60 * 60 * 1000;

/**
 * Remembers on the device that a change was sent and may have taken effect, until there is a clear response.
 * This is stored before the request is sent, so that it survives if the screen or the app closes. It is read
 * from the device every time, because another browser tab may have sent the change.
 */
export function pendingOutcome(guard: RepeatGuard) {
  const key = userKey(`sent ${guard.key}`);
  return {
    isUnclear: async () =>
      Math.abs(now().valueOf() - Number(await ignoreFailure(storage.getAnew(key)))) < day,
    begin: () => safeStorage.set(key, now().valueOf()),
    end: () => storage.remove(key).catch(() => {}),
  };
}

/**
 * Asks whether to send a change again. If the dialog that confirmed the change is still open, the question
 * appears above it.
 */
export function confirmRepeat({ action, shownIn }: RepeatGuard, hasSucceeded: boolean): Promise<boolean> {
  const { alert, alertRepeat } = rootStore;
  return (alert.config.state ? alertRepeat : alert).tapConfirmBase({
    title: `上一次${action}${hasSucceeded ? '已成功' : '可能已受理'}`,
    contentText: `再次${action}可能重复，\n请先核对${shownIn}。`,
    cancelText: '返回',
    confirmText: `继续${action}`,
  });
}
