import { showImageWith } from 'kovan-component/imageViewer/showImage';
import { pictureAddress } from 'kovan-state/pictureAddress';
import { whileHere } from 'kovan-state/scope';
import { toastFail } from 'kovan-state/toast';
import { quietly } from 'kovan-util/failure';

/**
 * Stored pictures full screen, from the one at `index` on; empty places are left out. The addresses are asked for
 * now, since those on the page may have run out.
 */
export async function viewPictures(paths: readonly string[], index: number, secret: boolean) {
  const addresses = await whileHere(Promise.all(paths.map((path) => quietly(pictureAddress(path, secret)))));
  const first = addresses[index];
  if (!first) return toastFail('图片获取失败');
  const known = addresses.filter((address): address is string => Boolean(address));
  showImageWith(known, known.indexOf(first));
}
