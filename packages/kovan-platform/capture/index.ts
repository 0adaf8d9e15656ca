import { Asset } from 'expo-media-library';
import { captureRef } from 'react-native-view-shot';
import { failed } from '../error';
import { files } from '../files';
import type { Capture } from './types';

export type { Capture };

async function localOf(uri: string): Promise<string> {
  if (!/^https?:/i.test(uri)) return uri;
  const ending = /\.(png|jpe?g|gif|webp)(?=$|[?!#])/i.exec(uri)?.[0] ?? '.jpg';
  return files.download(uri, `album${ending}`);
}

export const capture: Capture = {
  async view(view) {
    return captureRef(view as Parameters<typeof captureRef>[0], { format: 'jpg', quality: 0.95 }).catch(
      (cause) => {
        throw failed('图片生成失败', cause);
      },
    );
  },
  async save(uri) {
    try {
      await Asset.create(await localOf(uri));
    } catch (cause) {
      throw failed('保存到相册失败', cause);
    }
  },
};
