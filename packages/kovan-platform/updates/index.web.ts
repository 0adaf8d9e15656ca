import { PlatformError } from '../error';
import { hasPage, runOrSimulate } from '../simulation/runOrSimulate';
import type { Updates } from './types';

export type { Updates };

/**
 * Throws in a browser, which always loads the latest version: there is nothing to install. Does nothing in
 * tests without a page.
 */
function refuseUpdate() {
  if (hasPage()) throw new PlatformError('刷新页面即可使用最新版本');
}

export const updates: Updates = {
  download: (url, digest, onProgress) =>
    runOrSimulate('updates.download', [url, digest], () => {
      refuseUpdate();
      onProgress?.(1);
    }),
  install: () => runOrSimulate('updates.install', [], refuseUpdate),
  removePackage: () => runOrSimulate('updates.removePackage', [], () => {}),
  checkBundle: () => runOrSimulate('updates.checkBundle', [], () => false),
};
