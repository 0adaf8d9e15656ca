import { showImageWith } from 'kovan-component/imageViewer/showImage';
import { pictureUrl } from 'kovan-state/pictureUrl';
import { ifSameScreen } from 'kovan-state/scope';
import { toastFail } from 'kovan-state/toast';
import { ignoreFailure } from 'kovan-util/failure';

/**
 * Shows stored pictures full screen, starting with the one at `index`. Empty paths are left out. The URLs are
 * requested again, because those on the page may have expired.
 */
export async function viewPictures(paths: readonly string[], index: number, secret: boolean) {
  const addresses = await ifSameScreen(
    Promise.all(paths.map((path) => ignoreFailure(pictureUrl(path, secret)))),
  );
  const first = addresses[index];
  if (!first) return toastFail('图片获取失败');
  const loaded = addresses.filter((address): address is string => Boolean(address));
  showImageWith(loaded, loaded.indexOf(first));
}
