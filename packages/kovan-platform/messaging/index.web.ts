import { failed } from '../error';
import { files } from '../files';
import { listen } from '../simulation/record';
import { runOrSimulate } from '../simulation/runOrSimulate';
import { createSocket } from './socket';
import type { Messaging, StoredFile } from './types';

export type * from './types';

const socket = createSocket();
let server = '';

/** Returns a function that calls the simulated messaging server, unless a test has prepared the outcome. */
const remoteCall =
  <Args extends unknown[], T>(operation: string) =>
  (...args: Args): Promise<T> =>
    runOrSimulate(`messaging.${operation}`, args, () => socket.call<T>(operation, ...args));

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
    runOrSimulate('messaging.login', [userId], async () => {
      server = access.server;
      socket.open(server, { userId });
      await socket.call('hello');
    }),
  logout: () => runOrSimulate('messaging.logout', [], () => socket.close()),
  conversation: remoteCall('conversation'),
  join: remoteCall('join'),
  create: remoteCall('create'),
  addMembers: remoteCall('addMembers'),
  send: remoteCall('send'),
  history: remoteCall('history'),
  markRead: remoteCall('markRead'),
  save: remoteCall('save'),
  upload: (uri, name) => runOrSimulate('messaging.upload', [uri, name], () => put(uri, name)),
  onMessage: (handle) => listen('messaging.message', handle),
  onMembers: (handle) => listen('messaging.members', handle),
  onReturn: (handle) => listen('messaging.return', handle),
};
