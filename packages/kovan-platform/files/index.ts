import { Directory, File, Paths } from 'expo-file-system';
import type { Files } from './types';

export const files: Files = {
  async download(url, name) {
    const target = new File(new Directory(Paths.document), name);
    if (target.exists) target.delete();
    return (await File.downloadFileAsync(url, target)).uri;
  },
  async remove(uri) {
    const file = new File(uri);
    if (file.exists) file.delete();
  },
};
