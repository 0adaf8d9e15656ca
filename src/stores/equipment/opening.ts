import { rootStore } from 'kovan-state/rootStore';
import { now } from 'kovan-util/clock';
import type { Failure } from 'kovan-util/failure';

/** A court's equipment needs so many seconds to open. */
const openingTime = 60;

/** Under which a court light is noted that this device has switched on. */
export const lightKey = (id: number) => `groundlight-${id}`;

/** Notes under the key when courts were opened (0: they are closed), and answers the seconds until they may close. */
export async function getSeconds(key: string, openedAt = -1): Promise<number> {
  const { stadium, storage } = rootStore;
  const hasEquipment = Boolean(Number(stadium.info.is_has_updown));
  if (openedAt >= 0) await storage.set(key, hasEquipment ? openedAt : 0);
  if (!hasEquipment) return 0;
  const left = (await storage.getNumber(key, 0)) + openingTime - now().unix();
  if (left <= openingTime) return left;
  // The phone's clock was put back since.
  await storage.set(key, now().unix());
  return openingTime;
}

/** What the servers have to say before courts or their lights are switched. */
export interface Prompt {
  /** 0 only informs, with 1 one may go on, with 2 after choosing for how long. */
  mode?: number;
  title?: string;
  /** Its line breaks come escaped. */
  content?: string;
  confirm_text?: string;
  cancel_text?: string;
  /** How long a light may stay on, as texts. */
  items?: string[];
}

export const promptOf = ({ code, data }: Failure): Prompt | undefined =>
  code === 301 && data && typeof data === 'object' ? { ...data, mode: Number(data.mode) } : undefined;
