import { cancelled, failed } from '../error';
import { hasPage, runOrSimulate } from '../simulation/runOrSimulate';
import { chooseFiles } from './choose';
import type { Documents } from './types';

export type * from './types';

export const documents: Documents = {
  pick: (acceptedType = '') =>
    runOrSimulate('documents.pick', [], async () => {
      if (!hasPage()) throw cancelled();
      const [file] = await chooseFiles(acceptedType);
      return { uri: URL.createObjectURL(file), name: file.name, type: file.type, size: file.size };
    }),
  bytesOf: (uri) =>
    runOrSimulate('documents.bytesOf', [uri], async () => {
      try {
        return new Uint8Array(await (await fetch(uri)).arrayBuffer());
      } catch (cause) {
        throw failed('文件读取失败', cause);
      }
    }),
};
