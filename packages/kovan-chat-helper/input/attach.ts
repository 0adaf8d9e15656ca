import { device } from 'kovan-platform/device';
import { type AlbumPicture, pictures } from 'kovan-platform/pictures';
import { alert, notice } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { rootStore } from 'kovan-state/rootStore';
import { handled, quietly } from 'kovan-util/failure';
import type { Room } from '../types';
import { messageOf, videoMessage } from './media';

const mostPictures = 5;

async function sendAll(room: Room, chosen: AlbumPicture[]) {
  const refusals = new Set<string>();
  for (const one of chosen) {
    const message = await messageOf(one);
    if (typeof message === 'string') refusals.add(message);
    // The others would be refused for the same reason.
    else if (!room.send(message)) break;
  }
  if (refusals.size) notice({ title: [...refusals].join('\n') });
}

async function attach(room: Room, choose: () => Promise<AlbumPicture[]>) {
  try {
    // An iPhone may first fetch them from its cloud. A browser doesn't always tell that none were chosen.
    const chosen = device.os === 'web' ? await choose() : undefined;
    const callback = async () => sendAll(room, chosen ?? (await choose()));
    await alert().fetchWith('attach', { message: '请稍等', callback });
  } catch (cause) {
    const { message } = cause as Error;
    // A cancel has no text.
    if (message) notice({ title: '出错啦~', contentText: message });
  }
}

export async function attachPhoto(room: Room) {
  if (await permissionHelper.video.request())
    await attach(room, async () => [{ uri: await pictures.pick('camera') }]);
}

export async function attachPictures(room: Room) {
  if (await permissionHelper.photo.request()) await attach(room, () => pictures.pickMany(mostPictures));
}

export function attachVideo(room: Room, navigation: Navigator) {
  navigation.navigate('VideoRecordPage', {
    async onConfirmVideo(path: string, duration: number, loading: { toastClose(): void }) {
      // At once: what a tapped message opens meanwhile would close with it.
      rootStore.nav.goBack('VideoRecordPage');
      const message = await quietly(videoMessage(path, duration));
      loading.toastClose();
      if (message) room.send(message);
      else handled(notice({ title: '获取视频文件失败' }));
    },
  });
}
