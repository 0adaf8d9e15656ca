import { now } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { storage } from 'kovan-util/storage';
import { rootStore } from './rootStore';
import { userKey } from './scope';
import { kept } from './userVenueStorage';

/** How a change is told from others, and what a manager is told before it goes out a second time. */
export interface Once<Reply = unknown, Earlier = any> {
  /**
   * What must not happen twice, with the id of whom it is about: `spending 12` with the member's, `staff 101` with the
   * venue's. After a lost answer each further one of that name asks first, also from another venue. It stays on the
   * device: no numbers or names of people.
   */
  of: string;
  /** What it is called: "订场". */
  act: string;
  /** Where it would show: "订单列表". */
  records: string;
  /** `after` empties the form: whoever had left by then finds nothing there that could go out again. */
  empties?: boolean;
  /** Looks whether the servers have it after all, and answers the reply that was lost. */
  found?: (earlier: Earlier | undefined) => Promise<Reply | undefined>;
  /**
   * For what there may be several of: what was there before proves nothing. Read just before the request goes out, for
   * `found` to compare with; nothing where that failed.
   */
  earlier?: () => Promise<Earlier>;
}

/** For a change that adds a record to a list: one that looks like it and wasn't there before is it. */
export const addedTo = <Row extends { id?: unknown }>(
  read: () => Promise<{ data?: Row[] | null }>,
  isIt: (row: Row) => boolean = () => true,
) => {
  const rows = async () => (await read()).data ?? [];
  return {
    earlier: async () => (await rows()).map(({ id }) => String(id)),
    found: async (earlier: string[] | undefined) =>
      earlier && (await rows()).find((row) => !earlier.includes(String(row.id)) && isIt(row)),
  };
};

/** After a day the lists have shown what became of it. */
const day = 24 * 60 * 60 * 1000;

/**
 * What was sent and has had no clear answer: it may have taken effect. It is written down before the request goes
 * out, so that it outlasts the screen, and the app too. Another tab of the browser may have sent it.
 */
export function doubtOf({ of }: Once) {
  const key = userKey(`sent ${of}`);
  return {
    stands: async () => Math.abs(now().valueOf() - Number(await quietly(storage.getAnew(key)))) < day,
    begin: () => kept.set(key, now().valueOf()),
    end: () => storage.remove(key).catch(() => {}),
  };
}

/** Over the dialog that the change was confirmed in, if it is still open. */
export function mayRepeat({ act, records }: Once, isDone: boolean): Promise<boolean> {
  const { alert, alertRepeat } = rootStore;
  return (alert.config.state ? alertRepeat : alert).tapConfirmBase({
    title: `上一次${act}${isDone ? '已成功' : '可能已受理'}`,
    contentText: `再次${act}可能重复，\n请先核对${records}。`,
    cancelText: '返回',
    confirmText: `继续${act}`,
  });
}
