import { cancelled, failed } from '../error';
import { answered, hasPage } from '../simulation/answered';
import { chooseFiles } from './choose';
import type { Documents } from './types';

export type * from './types';

export const documents: Documents = {
  pick: (only = '') =>
    answered('documents.pick', [], async () => {
      if (!hasPage()) throw cancelled();
      const [file] = await chooseFiles(only);
      return { uri: URL.createObjectURL(file), name: file.name, type: file.type, size: file.size };
    }),
  bytesOf: (uri) =>
    answered('documents.bytesOf', [uri], async () => {
      try {
        return new Uint8Array(await (await fetch(uri)).arrayBuffer());
      } catch (cause) {
        throw failed('文件读取失败', cause);
      }
    }),
};
