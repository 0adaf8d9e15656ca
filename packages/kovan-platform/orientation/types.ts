import type { Unsubscribe } from '../device/types';

export interface Orientation {
  /** Turns the whole app to landscape, or back to portrait. A device that can't rotate stays as it is. */
  turn(toLandscape: boolean): Promise<void>;
  /**
   * Whether the app was last turned to landscape, even if the device can't rotate. In a browser, leaving full
   * screen also ends landscape.
   */
  isLandscape(): boolean;
  onChange(run: () => void): Unsubscribe;
}
