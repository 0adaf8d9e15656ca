import { answered, hasPage } from '../simulation/answered';
import { fetchCopy } from './fetchCopy';
import type { Files } from './types';

export type { Files };

/** A browser keeps the copy in memory: the address holds until the page closes. */
export const files: Files = {
  download: (url, name) =>
    answered('files.download', [url, name], () => (hasPage() ? fetchCopy(url) : `file:///${name}`)),
  remove: (uri) =>
    answered('files.remove', [uri], () => {
      if (hasPage()) URL.revokeObjectURL(uri);
    }),
  upload: (uri, url, options) =>
    answered('files.upload', [uri, url], async () => {
      if (hasPage()) return (await import('./send')).send(uri, url, options);
      const { headers, signal } = options;
      const reply = await fetch(url, { method: 'PUT', headers, signal, body: uri });
      return { status: reply.status, body: await reply.text() };
    }),
};
