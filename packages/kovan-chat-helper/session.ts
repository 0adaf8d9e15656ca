import { rootStore } from 'kovan-state/rootStore';
import { setParams as setAppParams } from 'kovan-util/api';
import { observable } from 'mobx';
import { chatClient } from './api';
import type { ChatRoom } from './ChatRoom';
import { im } from './im';
import { UserProfileCache } from './profiles';
import { ownSide } from './side';

/** The rooms that are open, the one on top last. */
const rooms = observable.array<ChatRoom>([], { deep: false });

/** These, and the side that it comes from, go with every request of the app until they are cleared. */
export function setParams(params: object = {}, clear = false) {
  const from_source = ownSide();
  for (const set of [setAppParams, chatClient.setParams])
    set({ ...params, ...(from_source && { from_source }) }, clear);
}

export const clearParams = () => setParams({}, true);

/** Every request says from which room it comes. */
function apply() {
  const params = rooms.at(-1)?.requestParams;
  clearParams();
  if (params) setParams(params);
}

export const chatSession = {
  get open(): ChatRoom | undefined {
    return rooms.at(-1);
  },
  take(room: ChatRoom) {
    chatClient.setToken(rootStore.stadiumManager.token);
    rooms.push(room);
    apply();
  },
  /** The room beneath is the open one again. */
  release(room: ChatRoom) {
    if (rooms.remove(room)) apply();
  },
  /** What was written and not sent, by the person and the room. */
  drafts: new Map<string, string>(),
  /** Whether the phone book was uploaded since the start of the app. */
  contactsUploaded: false,
  /** At the sign-out. */
  end() {
    rooms.clear();
    apply();
    chatClient.setToken('');
    im.logout();
    UserProfileCache.clear();
    chatSession.drafts.clear();
    chatSession.contactsUploaded = false;
  },
};
