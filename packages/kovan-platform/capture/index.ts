import { Asset } from 'expo-media-library';
import { captureRef } from 'react-native-view-shot';
import { failed } from '../error';
import { files } from '../files';
import type { Capture } from './types';

export type { Capture };

const extensionOf = (uri: string) => /\.(png|jpe?g|gif|webp)(?=$|[?!#])/i.exec(uri)?.[0] ?? '.jpg';

/**
 * Downloads a picture and saves it to the album. The album keeps its own copy, so the download is deleted.
 */
async function saveFromNet(uri: string, name: string) {
  const copy = await files.download(uri, name);
  try {
    await Asset.create(copy);
  } finally {
    await files.remove(copy);
  }
}

export const capture: Capture = {
  async view(view, fileName) {
    const options = { format: 'jpg', quality: 0.95, fileName } as const;
    return captureRef(view as Parameters<typeof captureRef>[0], options).catch((cause) => {
      throw failed('图片生成失败', cause);
    });
  },
  async save(uri, name = `album${extensionOf(uri)}`) {
    try {
      await (/^https?:/i.test(uri) ? saveFromNet(uri, name) : Asset.create(uri));
    } catch (cause) {
      throw failed('保存到相册失败', cause);
    }
  },
};
