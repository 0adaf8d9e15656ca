import { failed } from '../error';
import { files } from '../files';
import { answered } from '../simulation/answered';
import { listen } from '../simulation/record';
import { createSocket } from './socket';
import type { Messaging, StoredFile } from './types';

export type * from './types';

const socket = createSocket();
let server = '';

/** Passes a call on to the stand-in of the service, unless a test has prepared its outcome. */
const ask =
  <Args extends unknown[], T>(operation: string) =>
  (...args: Args): Promise<T> =>
    answered(`messaging.${operation}`, args, () => socket.call<T>(operation, ...args));

async function put(uri: string, name: string): Promise<StoredFile> {
  try {
    const url = `${server}/files/${Date.now()}${Math.random().toString(36).slice(1)}/${encodeURIComponent(name)}`;
    const { signal } = new AbortController();
    const { status } = await files.upload(uri, url, { headers: {}, signal, onProgress() {} });
    if (status !== 200) throw new Error('refused');
    return { url, metaData: { name } };
  } catch (cause) {
    throw failed('文件上传失败', cause);
  }
}

export const messaging: Messaging = {
  login: (access, userId) =>
    answered('messaging.login', [userId], async () => {
      server = access.server;
      socket.open(server, { userId });
      await socket.call('hello');
    }),
  logout: () => answered('messaging.logout', [], () => socket.close()),
  conversation: ask('conversation'),
  join: ask('join'),
  create: ask('create'),
  addMembers: ask('addMembers'),
  send: ask('send'),
  history: ask('history'),
  markRead: ask('markRead'),
  save: ask('save'),
  upload: (uri, name) => answered('messaging.upload', [uri, name], () => put(uri, name)),
  onMessage: (handle) => listen('messaging.message', handle),
  onMembers: (handle) => listen('messaging.members', handle),
  onReturn: (handle) => listen('messaging.return', handle),
};
