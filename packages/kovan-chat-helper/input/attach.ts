import { device } from 'kovan-platform/device';
import { type AlbumPicture, pictures } from 'kovan-platform/pictures';
import { alert, notice } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure, markHandled } from 'kovan-util/failure';
import type { Room } from '../types';
import { messageOf, videoMessage } from './media';

const maxPictures = 5;

async function sendAll(room: Room, chosen: AlbumPicture[]) {
  const errors = new Set<string>();
  for (const one of chosen) {
    const message = await messageOf(one);
    if (typeof message === 'string') errors.add(message);
    // Stop here: the room would reject the other files for the same reason.
    else if (!room.send(message)) break;
  }
  if (errors.size) notice({ title: [...errors].join('\n') });
}

async function attach(room: Room, choose: () => Promise<AlbumPicture[]>) {
  try {
    // On a phone, open the loading toast before the picker, because an iPhone may first have to download the
    // chosen files from the cloud. In a browser, open it only after the user has chosen: browsers don't
    // always report that the picker was cancelled, and the toast would stay open.
    const chosen = device.os === 'web' ? await choose() : undefined;
    const callback = async () => sendAll(room, chosen ?? (await choose()));
    await alert().fetchWith('attach', { message: '请稍等', callback });
  } catch (cause) {
    const { message } = cause as Error;
    // If the user has cancelled, the message is empty: show nothing.
    if (message) notice({ title: '出错啦~', contentText: message });
  }
}

export async function attachPhoto(room: Room) {
  if (await permissionHelper.camera.request())
    await attach(room, async () => [{ uri: await pictures.pick('camera') }]);
}

export async function attachPictures(room: Room) {
  if (await permissionHelper.photo.request()) await attach(room, () => pictures.pickMany(maxPictures));
}

export function attachVideo(room: Room, navigation: Navigator) {
  navigation.navigate('VideoRecordPage', {
    async onConfirmVideo(path: string, duration: number, loading: { toastClose(): void }) {
      // Go back first: doing so after the video is processed would also close any page that the user has
      // opened in the meantime.
      rootStore.nav.goBack('VideoRecordPage');
      const message = await ignoreFailure(videoMessage(path, duration));
      loading.toastClose();
      if (message) room.send(message);
      else markHandled(notice({ title: '获取视频文件失败' }));
    },
  });
}
