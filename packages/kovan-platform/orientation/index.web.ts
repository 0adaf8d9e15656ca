import { hasPage } from '../simulation/answered';
import { record } from '../simulation/record';
import { isOnSide, onChange, setOnSide } from './side';
import type { Orientation } from './types';

export type * from './types';

interface Lockable {
  lock?: (side: string) => Promise<void>;
}

/** A browser turns nothing but what fills the whole screen, and only on a phone. */
async function fillScreen() {
  await document.documentElement.requestFullscreen();
  await (screen.orientation as Lockable).lock?.('landscape');
}

if (hasPage())
  document.addEventListener('fullscreenchange', () => {
    if (!document.fullscreenElement) setOnSide(false);
  });

export const orientation: Orientation = {
  isOnSide,
  onChange,
  async turn(onSide) {
    record('orientation.turn', onSide);
    setOnSide(onSide);
    if (!hasPage()) return;
    if (onSide) await fillScreen().catch(() => {});
    // Also when it was told otherwise while the browser was still at it.
    if (!isOnSide() && document.fullscreenElement) await document.exitFullscreen().catch(() => {});
  },
};
