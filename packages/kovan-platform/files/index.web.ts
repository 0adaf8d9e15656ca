import { hasPage, runOrSimulate } from '../simulation/runOrSimulate';
import { fetchCopy } from './fetchCopy';
import type { Files } from './types';

export type { Files };

/** File extensions that differ from the MIME subtype. */
const extensions: Record<string, string> = { 'audio/mp4': 'm4a', 'video/quicktime': 'mov' };

/** File access in a browser. Copies are kept in memory, so their URLs are valid until the page closes. */
export const files: Files = {
  download: (url, name) =>
    runOrSimulate('files.download', [url, name], () => (hasPage() ? fetchCopy(url) : `file:///${name}`)),
  nameOf: (uri) =>
    runOrSimulate('files.nameOf', [uri], async () => {
      const name = uri.slice(uri.lastIndexOf('/') + 1);
      if (!hasPage()) return name;
      const { type } = await (await fetch(uri)).blob();
      const [kind] = type.split(';');
      return `${name}.${extensions[kind] ?? kind.slice(kind.indexOf('/') + 1)}`;
    }),
  remove: (uri) =>
    runOrSimulate('files.remove', [uri], () => {
      if (hasPage()) URL.revokeObjectURL(uri);
    }),
  upload: (uri, url, options) =>
    runOrSimulate('files.upload', [uri, url], async () => {
      if (hasPage()) return (await import('./send')).send(uri, url, options);
      const { headers, signal } = options;
      const reply = await fetch(url, { method: 'PUT', headers, signal, body: uri });
      return { status: reply.status, body: await reply.text() };
    }),
};
