import type { MembersChange } from 'kovan-platform/messaging';
import { eventBus } from 'kovan-util/eventBus';
import { quietly } from 'kovan-util/failure';
import { chatService, type Profile, type TalkGroupInfo } from './service';
import type { Talk } from './Talk';

type Id = number | string;

/** How to hear of something, how to have nobody hear of it any more, and how to tell it. */
const event = <Told extends unknown[] = any[]>(name: string) =>
  [
    (handler: (...told: Told) => unknown) => eventBus.on(name, handler as () => void),
    () => eventBus.removeAll(name),
    (...told: Told) => eventBus.emit(name, ...told),
  ] as const;

/** What a chat may be told from outside. Whoever shows one listens by the functions below. */
export const [addRefreshMemberList, removeRefreshMemberList, emitRefreshMemberList] =
  event<[]>('chat_member_list_refresh');
export const [addRefreshGroupInfo, removeRefreshGroupInfo, emitRefreshGroupInfo] =
  event<[info?: TalkGroupInfo]>('chat_group_info_refresh');
export const [addReEditSignName, removeReEditSignName, emitReEditSignName] =
  event<[name: string]>('chat_reedit_sign_name');
export const [addOnAddPlayer, removeOnAddPlayer, emitOnAddPlayer] = event('chat_on_add_player');
export const [addOnDeletePlayer, removeOnDeletePlayer, emitOnDeletePlayer] = event('chat_on_delete_player');
export const [addBookingFeeAllocation, removeBookingFeeAllocation, emitBookingFeeAllocation] = event(
  'chat_booking_fee_allocation',
);

/** Somebody has put together whom an order shall be told to. */
export const [addChatEvent, removeChatEvent, emitChatEvent] =
  event<[{ type: 'updateMembers'; value: Profile[] }]>('chatEvent');

export const TYPE_REFRESH_UN_READ_MESSAGE_COUNT = 'unread_message_count';
/** Each conversation has an event of its own. */
const unread = (id: Id) => event<[]>(`${TYPE_REFRESH_UN_READ_MESSAGE_COUNT}_${id}`);
export const addRefreshUnReadMessageCountEvent = (id: Id, handler: () => unknown) => unread(id)[0](handler);
export const removeRefreshUnReadMessageCountEvent = (id: Id) => unread(id)[1]();
export const emitRefreshUnReadMessageCountEvent = (id: Id) => unread(id)[2]();

const [onMembersJoined, removeMemberJoined, emitMemberJoined] =
  event<[change: MembersChange, talk: Talk]>('chat_members_joined');
const [onMembersLeft, removeMemberLeft, emitMemberLeft] =
  event<[change: MembersChange, talk: Talk]>('chat_members_left');

export { emitMemberJoined, emitMemberLeft };

/** One chat listens at a time: the one that opened last. */
const only =
  <Handler>(add: (handler: Handler) => () => void, removeAll: () => void) =>
  (handler: Handler) => {
    removeAll();
    return add(handler);
  };

/** Of any conversation that was joined. */
export const addMemberJoined = only(onMembersJoined, removeMemberJoined);
export const addMemberLeft = only(onMembersLeft, removeMemberLeft);

export const onAddPlayer = only(addOnAddPlayer, removeOnAddPlayer);
export const onDeletePlayer = only(addOnDeletePlayer, removeOnDeletePlayer);
export const onBookingFeeAllocation = only(addBookingFeeAllocation, removeBookingFeeAllocation);

export const onReEditSignName = (owner: { chatTitleBarRef?: { onEditName(name: string): void } }) =>
  only(addReEditSignName, removeReEditSignName)((name) => owner.chatTitleBarRef?.onEditName(name));

/** Loads the members now, which the answer waits for, and again whenever they have changed. */
export function onRefreshMemberList(groupId: Id, apply: (members: Profile[] | null) => void) {
  const load = async () => {
    const { data } = await chatService.getGroupMemberList(groupId);
    apply(data);
    return data;
  };
  only(addRefreshMemberList, removeRefreshMemberList)(() => quietly(load()));
  return load();
}

/** The same for the group's record, which may come with the event. */
export function onRefreshGroupInfo(groupId: Id, apply: (info: TalkGroupInfo | null) => void) {
  const load = async (told?: TalkGroupInfo) => {
    const info = told?.id ? told : (await chatService.getGroupInfo(String(groupId))).data;
    apply(info);
    return info;
  };
  only(addRefreshGroupInfo, removeRefreshGroupInfo)((told) => quietly(load(told)));
  return load();
}
