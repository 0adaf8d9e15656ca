import { answered, hasPage } from '../simulation/answered';
import { fetchCopy } from './fetchCopy';
import type { Files } from './types';

export type { Files };

/** Where the type of a file isn't its ending. */
const endings: Record<string, string> = { 'audio/mp4': 'm4a', 'video/quicktime': 'mov' };

/** A browser keeps the copy in memory: the address holds until the page closes. */
export const files: Files = {
  download: (url, name) =>
    answered('files.download', [url, name], () => (hasPage() ? fetchCopy(url) : `file:///${name}`)),
  nameOf: (uri) =>
    answered('files.nameOf', [uri], async () => {
      const name = uri.slice(uri.lastIndexOf('/') + 1);
      if (!hasPage()) return name;
      const { type } = await (await fetch(uri)).blob();
      const [kind] = type.split(';');
      return `${name}.${endings[kind] ?? kind.slice(kind.indexOf('/') + 1)}`;
    }),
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
