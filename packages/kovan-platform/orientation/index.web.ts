import { record } from '../simulation/record';
import { hasPage } from '../simulation/runOrSimulate';
import { isLandscape, onChange, setLandscape } from './side';
import type { Orientation } from './types';

export type * from './types';

interface Lockable {
  lock?: (side: string) => Promise<void>;
}

/** Switches to full screen and landscape. Browsers rotate only full-screen pages, and only on a phone. */
async function enterFullScreen() {
  await document.documentElement.requestFullscreen();
  await (screen.orientation as Lockable).lock?.('landscape');
}

if (hasPage())
  document.addEventListener('fullscreenchange', () => {
    if (!document.fullscreenElement) setLandscape(false);
  });

export const orientation: Orientation = {
  isLandscape,
  onChange,
  async turn(toLandscape) {
    record('orientation.turn', toLandscape);
    setLandscape(toLandscape);
    if (!hasPage()) return;
    if (toLandscape) await enterFullScreen().catch(() => {});
    // Leave full screen if the app is back in portrait. The user may have switched back while the browser was
    // still entering full screen.
    if (!isLandscape() && document.fullscreenElement) await document.exitFullscreen().catch(() => {});
  },
};
