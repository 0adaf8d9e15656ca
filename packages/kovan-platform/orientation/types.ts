import type { Unsubscribe } from '../device/types';

export interface Orientation {
  /** Turns the whole app to landscape, or back to portrait. A device that can't rotate stays as it is. */
  turn(toLandscape: boolean): Promise<void>;
  /**
   * Whether the last call of `turn` asked for landscape, even if the device couldn't rotate. In a browser,
   * leaving full screen also ends landscape.
   */
  isLandscape(): boolean;
  onChange(run: () => void): Unsubscribe;
}
