import type { Unsubscribe } from '../device/types';

export interface Orientation {
  /** Lays the whole app on its side for something wide, or stands it up again. A device that can't turn stays as it is. */
  turn(onSide: boolean): Promise<void>;
  /** What it was told last. The user may have turned it back himself since. */
  isOnSide(): boolean;
  onChange(run: () => void): Unsubscribe;
}
