import { native } from '../native';
import type { Messaging } from './types';

export type * from './types';

const NAME = 'KovanMessaging';
const sdk = () => native.get(NAME, '聊天');

export const messaging: Messaging = {
  login: async (access, userId) => sdk().login(access, userId),
  logout: async () => sdk().logout(),
  conversation: async (id) => sdk().conversation(id),
  join: async (id) => sdk().join(id),
  create: async (name, userIds) => sdk().create(name, userIds),
  addMembers: async (id, userIds) => sdk().addMembers(id, userIds),
  send: async (id, content) => sdk().send(id, content),
  history: async (id, before, limit) => sdk().history(id, before ?? null, limit),
  markRead: async (id) => sdk().markRead(id),
  save: async (id, changes) => sdk().save(id, changes),
  upload: async (uri, name) => sdk().upload(uri, name),
  onMessage: (handle) => native.listen(NAME, 'KovanMessage', handle),
  onMembers: (handle) => native.listen(NAME, 'KovanMessagingMembers', handle),
  onReturn: (handle) => native.listen(NAME, 'KovanMessagingReturn', handle),
};
