import { files } from 'kovan-platform/files';
import { type AlbumPicture, pictures } from 'kovan-platform/pictures';
import { ignoreFailure } from 'kovan-util/failure';
import type { OutgoingMessage, PictureContent } from '../types';

const kinds: Record<string, 'image' | 'video'> = {
  jpg: 'image',
  jpeg: 'image',
  png: 'image',
  gif: 'image',
  mp4: 'video',
  mov: 'video',
};

const extensionOf = (name: string) => name.slice(name.lastIndexOf('.') + 1).toLowerCase();

/** Returns 'image' or 'video' based on the file's extension, or `undefined` for any other file. */
export const kindOf = (name: string) => kinds[extensionOf(name)];

/** Maximum dimensions of a photo and of a video's thumbnail, in pixels. */
const [maxPhotoSize, maxThumbSize] = [1080, 540].map((side) => ({ width: side, height: side }));

/** Maximum size of a file from the album, in bytes. */
const maxBytes = 5 * 1024 * 1024;

/**
 * Scales down a large photo. GIFs, which may be animated, and photos that can't be read are sent unchanged.
 */
async function photo(path: string, filename: string): Promise<PictureContent> {
  const size = await ignoreFailure(pictures.sizeOf(path));
  const picture = { path, filename, ...size };
  if (!size || extensionOf(filename) === 'gif' || Math.max(size.width, size.height) <= maxPhotoSize.width)
    return picture;
  const resized = await ignoreFailure(pictures.resize(path, maxPhotoSize));
  if (!resized) return picture;
  // Delete the large file: it isn't the user's own photo, only the copy that the picker made.
  ignoreFailure(files.remove(path));
  return {
    path: resized,
    filename: await files.nameOf(resized),
    ...(await ignoreFailure(pictures.sizeOf(resized))),
  };
}

export async function videoMessage(path: string, duration: number): Promise<OutgoingMessage> {
  const { pictureOf } = await import('kovan-platform/video');
  const firstFrame = await pictureOf(path);
  const size = await pictures.sizeOf(firstFrame);
  const thumb = await pictures.resize(firstFrame, maxThumbSize);
  ignoreFailure(files.remove(firstFrame));
  return { video: { path, thumb, ...size, duration } };
}

/** Resolves to the chat message for a chosen file, or to an error string if the file can't be sent. */
export async function messageOf({
  uri,
  name = '',
  size = 0,
}: AlbumPicture): Promise<OutgoingMessage | string> {
  if (size > maxBytes) {
    const megabytes = (size / 1024 / 1024).toFixed(2);
    return `${name}文件过大，大小不超过5M，当前大小：${megabytes}M`;
  }
  const filename = await files.nameOf(uri);
  const kind = kindOf(filename);
  if (kind === 'image') return { image: await photo(uri, filename) };
  if (kind === 'video') return videoMessage(uri, 0).catch(() => '获取视频文件失败');
  return '文件格式不正确';
}
