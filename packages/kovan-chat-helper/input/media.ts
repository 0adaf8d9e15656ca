import { files } from 'kovan-platform/files';
import { type AlbumPicture, pictures } from 'kovan-platform/pictures';
import { quietly } from 'kovan-util/failure';
import type { Outgoing, PictureContent } from '../types';

const kinds: Record<string, 'image' | 'video'> = {
  jpg: 'image',
  jpeg: 'image',
  png: 'image',
  gif: 'image',
  mp4: 'video',
  mov: 'video',
};

const endingOf = (name: string) => name.slice(name.lastIndexOf('.') + 1).toLowerCase();

/** By its ending alone. */
export const kindOf = (name: string) => kinds[endingOf(name)];

/** Pixels on either side, of a photo and of a video's picture. */
const [photoBox, thumbBox] = [1080, 540].map((side) => ({ width: side, height: side }));

/** Bytes of a picture from the album. */
const mostBytes = 5 * 1024 * 1024;

/** A large photo is sent smaller. One that can't be read goes as it is, and so does a GIF, which may move. */
async function photo(path: string, filename: string): Promise<PictureContent> {
  const size = await quietly(pictures.sizeOf(path));
  const picture = { path, filename, ...size };
  if (!size || endingOf(filename) === 'gif' || Math.max(size.width, size.height) <= photoBox.width)
    return picture;
  const smaller = await quietly(pictures.resize(path, photoBox));
  if (!smaller) return picture;
  // The copy that the picker has made.
  quietly(files.remove(path));
  return {
    path: smaller,
    filename: await files.nameOf(smaller),
    ...(await quietly(pictures.sizeOf(smaller))),
  };
}

export async function videoMessage(path: string, duration: number): Promise<Outgoing> {
  const { pictureOf } = await import('kovan-platform/video');
  const beginning = await pictureOf(path);
  const size = await pictures.sizeOf(beginning);
  const thumb = await pictures.resize(beginning, thumbBox);
  quietly(files.remove(beginning));
  return { video: { path, thumb, ...size, duration } };
}

/** What a chosen file becomes; a text says why it can't be sent. */
export async function messageOf({ uri, name = '', size = 0 }: AlbumPicture): Promise<Outgoing | string> {
  if (size > mostBytes) {
    const megabytes = (size / 1024 / 1024).toFixed(2);
    return `${name}文件过大，大小不超过5M，当前大小：${megabytes}M`;
  }
  const filename = await files.nameOf(uri);
  const kind = kindOf(filename);
  if (kind === 'image') return { image: await photo(uri, filename) };
  if (kind === 'video') return videoMessage(uri, 0).catch(() => '获取视频文件失败');
  return '文件格式不正确';
}
