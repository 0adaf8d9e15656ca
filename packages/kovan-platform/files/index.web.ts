import { failed } from '../error';
import { answered, hasPage } from '../simulation/answered';
import type { Files } from './types';

export type { Files };

async function fetchCopy(url: string): Promise<string> {
  try {
    const reply = await fetch(url);
    if (!reply.ok) throw new Error(`HTTP ${reply.status}`);
    return URL.createObjectURL(await reply.blob());
  } catch (cause) {
    throw failed('文件下载失败', cause);
  }
}

/** A browser keeps the copy in memory: the address holds until the page closes. */
export const files: Files = {
  download: (url, name) =>
    answered('files.download', [url, name], () => (hasPage() ? fetchCopy(url) : `file:///${name}`)),
  remove: (uri) =>
    answered('files.remove', [uri], () => {
      if (hasPage()) URL.revokeObjectURL(uri);
    }),
};
