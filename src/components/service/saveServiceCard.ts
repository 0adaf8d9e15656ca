import { saveViewToAlbum } from 'kovan-state/album';
import { rootStore } from 'kovan-state/rootStore';
import { log } from 'kovan-util/actionLog';

/** Saves the card with customer service's QR code to the phone's album, as a picture. */
export function saveServiceCard(card: unknown) {
  if (rootStore.stadium.is_demo_stadium) log({ notice_key: '保存客服二维码' });
  return saveViewToAlbum(card);
}
