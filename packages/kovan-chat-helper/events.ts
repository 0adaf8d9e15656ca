import type { MembersChange } from 'kovan-platform/messaging';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';
import type { JoinedConversation } from './JoinedConversation';
import { chatService, type Profile, type TalkGroupInfo } from './service';

type Id = number | string;

/**
 * Returns three functions for an event: one adds a handler, one removes all handlers, one emits the event.
 */
const createEvent = <Args extends unknown[] = any[]>(name: string) =>
  [
    (handler: (...params: Args) => unknown) => eventBus.on(name, handler as () => void),
    () => eventBus.removeAll(name),
    (...args: Args) => eventBus.emit(name, ...args),
  ] as const;

/**
 * Events that notify an open chat of changes made elsewhere in the app. Chats listen to them with functions
 * such as `onRefreshMemberList`.
 */
export const [addRefreshMemberList, removeRefreshMemberList, emitRefreshMemberList] =
  createEvent<[]>('chat_member_list_refresh');
export const [addRefreshGroupInfo, removeRefreshGroupInfo, emitRefreshGroupInfo] =
  createEvent<[info?: TalkGroupInfo]>('chat_group_info_refresh');
export const [addReEditSignName, removeReEditSignName, emitReEditSignName] =
  createEvent<[name: string]>('chat_reedit_sign_name');
export const [addOnAddPlayer, removeOnAddPlayer, emitOnAddPlayer] = createEvent('chat_on_add_player');
export const [addOnDeletePlayer, removeOnDeletePlayer, emitOnDeletePlayer] =
  createEvent('chat_on_delete_player');
export const [addBookingFeeAllocation, removeBookingFeeAllocation, emitBookingFeeAllocation] = createEvent(
  'chat_booking_fee_allocation',
);

/** Emitted when the user has chosen the players to notify of an order. */
export const [addChatEvent, removeChatEvent, emitChatEvent] =
  createEvent<[{ type: 'updateMembers'; value: Profile[] }]>('chatEvent');

export const TYPE_REFRESH_UN_READ_MESSAGE_COUNT = 'unread_message_count';
/**
 * Like `createEvent`, for the number of unread messages in one conversation. Each conversation has its own
 * event.
 */
const unreadCountEvent = (id: Id) => createEvent<[]>(`${TYPE_REFRESH_UN_READ_MESSAGE_COUNT}_${id}`);
export const addRefreshUnReadMessageCountEvent = (id: Id, handler: () => unknown) =>
  unreadCountEvent(id)[0](handler);
export const removeRefreshUnReadMessageCountEvent = (id: Id) => unreadCountEvent(id)[1]();
export const emitRefreshUnReadMessageCountEvent = (id: Id) => unreadCountEvent(id)[2]();

const [onMembersJoined, removeMemberJoined, emitMemberJoined] =
  createEvent<[change: MembersChange, talk: JoinedConversation]>('chat_members_joined');
const [onMembersLeft, removeMemberLeft, emitMemberLeft] =
  createEvent<[change: MembersChange, talk: JoinedConversation]>('chat_members_left');

export { emitMemberJoined, emitMemberLeft };

/** Makes each new handler replace the previous ones, so that only the most recently opened chat listens. */
const singleListener =
  <Handler>(add: (handler: Handler) => () => void, removeAll: () => void) =>
  (handler: Handler) => {
    removeAll();
    return add(handler);
  };

/** Sets the handler that is called when someone joins one of the user's conversations. */
export const addMemberJoined = singleListener(onMembersJoined, removeMemberJoined);
export const addMemberLeft = singleListener(onMembersLeft, removeMemberLeft);

export const onAddPlayer = singleListener(addOnAddPlayer, removeOnAddPlayer);
export const onDeletePlayer = singleListener(addOnDeletePlayer, removeOnDeletePlayer);
export const onBookingFeeAllocation = singleListener(addBookingFeeAllocation, removeBookingFeeAllocation);

export const onReEditSignName = (owner: { chatTitleBarRef?: { onEditName(name: string): void } }) =>
  singleListener(addReEditSignName, removeReEditSignName)((name) => owner.chatTitleBarRef?.onEditName(name));

/**
 * Loads the group's members and passes them to `apply`, both immediately and after each
 * `emitRefreshMemberList`. Resolves to the members from the first load.
 */
export function onRefreshMemberList(groupId: Id, apply: (members: Profile[] | null) => void) {
  const load = async () => {
    const { data } = await chatService.getGroupMemberList(groupId);
    apply(data);
    return data;
  };
  singleListener(addRefreshMemberList, removeRefreshMemberList)(() => ignoreFailure(load()));
  return load();
}

/**
 * Like `onRefreshMemberList`, but for the group's `TalkGroupInfo`. If the event includes it, it isn't
 * requested again.
 */
export function onRefreshGroupInfo(groupId: Id, apply: (info: TalkGroupInfo | null) => void) {
  const load = async (knownInfo?: TalkGroupInfo) => {
    const info = knownInfo?.id ? knownInfo : (await chatService.getGroupInfo(String(groupId))).data;
    apply(info);
    return info;
  };
  singleListener(addRefreshGroupInfo, removeRefreshGroupInfo)((newInfo) => ignoreFailure(load(newInfo)));
  return load();
}
