import { File, Paths } from 'expo-file-system';
import { writeFailed } from '../room';
import type { Files } from './types';

export type { Files };

export const files: Files = {
  async download(url, name) {
    const file = await File.downloadFileAsync(url, new File(Paths.document, name), {
      idempotent: true,
    }).catch((cause) => {
      throw writeFailed('文件下载失败', cause);
    });
    return file.uri;
  },
  nameOf: async (uri) => new File(uri).name,
  async remove(uri) {
    const file = uri.includes('/') ? new File(uri) : new File(Paths.document, uri);
    if (file.exists) file.delete();
  },
  upload: (uri, url, { onProgress, ...options }) =>
    new File(uri).upload(url, {
      ...options,
      httpMethod: 'PUT',
      onProgress: ({ bytesSent, totalBytes }) => onProgress(bytesSent / totalBytes),
    }),
};
