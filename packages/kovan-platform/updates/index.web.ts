import { PlatformError } from '../error';
import { answered, hasPage } from '../simulation/answered';
import type { Updates } from './types';

export type { Updates };

/** A browser always loads the latest version, so there is nothing to install. */
function nothing() {
  if (hasPage()) throw new PlatformError('刷新页面即可使用最新版本');
}

export const updates: Updates = {
  download: (url, digest, onProgress) =>
    answered('updates.download', [url, digest], () => {
      nothing();
      onProgress?.(1);
    }),
  install: () => answered('updates.install', [], nothing),
  removePackage: () => answered('updates.removePackage', [], () => {}),
  checkBundle: () => answered('updates.checkBundle', [], () => false),
};
