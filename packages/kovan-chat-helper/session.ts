import { rootStore } from 'kovan-state/rootStore';
import { setParams as setAppParams } from 'kovan-util/api';
import { observable } from 'mobx';
import { chatClient } from './api';
import type { ChatRoom } from './ChatRoom';
import { im } from './im';
import { UserProfileCache } from './profiles';
import { appSource } from './side';

/** The open rooms. The topmost one comes last. */
const rooms = observable.array<ChatRoom>([], { deep: false });

/** Adds parameters, and this app's `from_source`, to every request until they are cleared. */
export function setParams(params: object = {}, clear = false) {
  const from_source = appSource();
  for (const set of [setAppParams, chatClient.setParams])
    set({ ...params, ...(from_source && { from_source }) }, clear);
}

export const clearParams = () => setParams({}, true);

/** Adds the topmost room's parameters to every request, instead of those of the previous room. */
function apply() {
  const params = rooms.at(-1)?.requestParams;
  clearParams();
  if (params) setParams(params);
}

export const chatSession = {
  /** The chat room on top, if any is open. */
  get open(): ChatRoom | undefined {
    return rooms.at(-1);
  },
  take(room: ChatRoom) {
    chatClient.setToken(rootStore.stadiumManager.token);
    rooms.push(room);
    apply();
  },
  /** Closes a room. The room beneath it, if there is one, becomes `open` again. */
  release(room: ChatRoom) {
    if (rooms.remove(room)) apply();
  },
  /** Unsent drafts, keyed by the room's `requestParams` as JSON, which include the user's id. */
  drafts: new Map<string, string>(),
  /** Whether this user's contacts have been uploaded since the app started. */
  contactsUploaded: false,
  /** Closes all rooms and clears their data at sign-out. */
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
