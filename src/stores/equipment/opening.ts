import { rootStore } from 'kovan-state/rootStore';
import { now } from 'kovan-util/clock';
import type { Failure } from 'kovan-util/failure';

/** Time that a court takes to open, in seconds. */
const openingTime = 60;

/** Returns the storage key for the time at which this device switched on a court light. */
export const lightKey = (id: number) => `groundlight-${id}`;

/**
 * Returns the number of seconds until courts may be closed; 0 or less if they may be closed now. `key` is the
 * storage key for the time at which they were opened.
 *
 * To store that time first, pass it as `openedAt`, in Unix seconds. Pass 0 if the courts have been closed.
 */
export async function getSeconds(key: string, openedAt = -1): Promise<number> {
  const { stadium, storage } = rootStore;
  const hasEquipment = Boolean(Number(stadium.info.is_has_updown));
  if (openedAt >= 0) await storage.set(key, hasEquipment ? openedAt : 0);
  if (!hasEquipment) return 0;
  const left = (await storage.getNumber(key, 0)) + openingTime - now().unix();
  if (left <= openingTime) return left;
  // Start again from now: the phone's clock has been set back since the courts were opened.
  await storage.set(key, now().unix());
  return openingTime;
}

/** A message that the servers want the manager to see before courts or their lights are switched. */
export interface Prompt {
  /** 0 only informs, 1 lets the manager continue, 2 lets them continue after choosing a duration. */
  mode?: number;
  title?: string;
  /** Each line break is a literal backslash followed by an "n". */
  content?: string;
  confirm_text?: string;
  cancel_text?: string;
  /** Labels of the durations for which a light may stay on. */
  items?: string[];
}

export const promptOf = ({ code, data }: Failure): Prompt | undefined =>
  code === 301 && data && typeof data === 'object' ? { ...data, mode: Number(data.mode) } : undefined;
