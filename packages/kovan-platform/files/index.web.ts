import type { Files } from './types';

/** A browser keeps the copy in memory, as long as the page lives. */
export const files: Files = {
  async download(url) {
    const reply = await fetch(url);
    if (!reply.ok) throw new Error('下载失败');
    return URL.createObjectURL(await reply.blob());
  },
  async remove(uri) {
    URL.revokeObjectURL(uri);
  },
};
