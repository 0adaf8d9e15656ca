import { File } from 'expo-file-system';
import { cancelled, failed } from '../error';
import type { Documents } from './types';

export type * from './types';

export const documents: Documents = {
  async pick(acceptedType) {
    const { assets } = await import('expo-document-picker')
      .then(({ getDocumentAsync }) =>
        getDocumentAsync({ type: acceptedType ?? '*/*', copyToCacheDirectory: true }),
      )
      .catch((cause) => {
        throw failed('无法选择文件', cause);
      });
    if (!assets?.[0]) throw cancelled();
    const { uri, name, mimeType, size } = assets[0];
    return { uri, name, type: mimeType, size: size ?? new File(uri).size };
  },
  bytesOf: (uri) =>
    new File(uri).bytes().catch((cause) => {
      throw failed('文件读取失败', cause);
    }),
};
