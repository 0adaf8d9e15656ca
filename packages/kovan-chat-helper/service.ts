import type { VenueRecord } from 'kovan-stadium/venue/types';
import { getDeviceInfo } from 'kovan-util/requestParams';
import { jsonBody } from 'kovan-util/service';
import { get, post } from './api';

/** A user's profile on the players' servers, the backend of the players' own app. */
export interface Profile {
  id: number | string;
  username?: string;
  /** A path on the image host. */
  avatar?: string;
  mobile?: string;
  [more: string]: unknown;
}

/** The servers' record of an order's chat room, which they call a group. */
export interface TalkGroupInfo {
  /**
   * 0 if the servers have no record of the group. In that case, the record is in the conversation's
   * attributes.
   */
  id?: number;
  /** The player who booked. */
  user_id?: number;
  username?: string;
  business_id?: number | string;
  stadium_id?: number;
  session_id?: string;
  manager_forbidden?: number | string;
  manager_name?: string;
  member_count?: number;
  valid_time_end?: string;
}

/** The order that a chat room belongs to. */
export interface TalkBill {
  id?: number;
  user_id?: number;
  valid_time_start?: string;
  valid_time_end?: string;
  talk_status?: number | string;
  ground_names?: string[];
  manager_users?: { id: number; is_main?: number | string }[] | null;
}

export interface Invitee {
  mobile: string;
  remark: string;
}

const digits = (mobile?: string) => String(mobile ?? '').replace(/\D/g, '');

type Id = number | string;

const groupOf = (groupId: Id) => ({ group_id: groupId });
const membersOf = (groupId: Id, members: Id | Id[]) => ({ group_id: groupId, members: String(members) });

export const chatService = {
  getGroupInfo: get('talk/group-info', (groupId: string) => ({
    group_id: groupId,
    retryTime: 3,
  })).returns<TalkGroupInfo | null>(),
  /**
   * Makes the servers announce in the room who has entered. `fromSource` is "b" for the venue and "c" for a
   * player; `reason` says why.
   */
  getSystemEnter: get(
    'talk/system-enter',
    (groupId: Id, from: string | { fromSource?: string; reason?: string } = {}) => {
      const { fromSource = 'c', reason } = typeof from === 'string' ? { fromSource: from } : from;
      return { group_id: groupId, from_source: fromSource, reason };
    },
  ),
  postGroupAddMembers: post('talk/group-member-add', membersOf),
  postGroupDelMembers: post('talk/group-member-del', membersOf),
  getGroupMemberList: get('talk/group-member-list', (groupId: Id) => ({
    group_id: groupId,
    retryTime: 3,
  })).returns<Profile[] | null>(),
  /** Saves the user's nickname for chat rooms. */
  postSaveUserSignName: post('talk/save-nickname', (nickname: string) => ({ nickname })),
  /**
   * Mutes the venue in a room. Only the player who booked may do this. `getCancelForbiddenManager` unmutes
   * the venue.
   */
  getForbiddenManager: get('talk/manager-disable', groupOf),
  getCancelForbiddenManager: get('talk/manager-enable', groupOf),
  postActionCantNotGo: post('talk/cant-not-go', groupOf),
  postQuickAction: post('talk/quick-action', (groupId: Id, text = '') => ({ group_id: groupId, text })),
  getBillInfo: get('bill/info', (id: string) => ({ id })).returns<TalkBill | null>(),
  /** On behalf of the signed-in player, declines an invitation to an order. */
  getBillCanNotJoinInvite: get('bill/join-invite', (billId: Id) => ({ bill_id: billId, is_join: '0' })),
  /** Links an order to the conversation of its chat room. */
  postUpdateBillConversationId: post('bill/update-bill-talk-session', (billId: Id, sessionId: string) => ({
    bill_id: billId,
    talk_session_id: sessionId,
  })),
  postUpdateBillConversationActiveness: post('bill/update-talk-active', (id: Id) => ({ id })),
  postUpdateBillConversationSpeakingTime: post('user/update-latest-talk-time', (venueId: Id, billId: Id) => ({
    stadium_id: venueId,
    bill_id: billId,
  })),
  getStadiumInfo: get('stadium/info', (id: Id) => ({ id })).returns<VenueRecord | null>(),
  getUserSearch: get('user/search', (page = 1, { pageSize = 10, searchKey = '' } = {}) => ({
    page,
    page_size: pageSize,
    search_key: searchKey,
  })).returns<Profile[] | null>(),
  /**
   * Invites players to an order by their mobile numbers. Resolves to an object whose values are the players'
   * user ids.
   */
  postBillInviteUsers: post('bill/invite', (id: string, mobiles: (string | undefined)[]) => ({
    id,
    mobiles: mobiles.map(digits),
  })).returns<Record<string, string | number> | null>(),
  getUserListByBillId: get('user/list-by-bill', (billId: string) => ({ bill_id: billId })).returns<
    Profile[] | null
  >(),
  getUserListByIds: get('user/list-by-ids', (ids: string[]) => ({
    ids,
    flag: getDeviceInfo().ignoreUserName ? 0 : 1,
  })).returns<Profile[] | null>(),
  getRencentPlayerList: get('user/list-recent-play-with', (limit = 10) => ({ limit })).returns<
    Profile[] | null
  >(),
  /** Resolves to the uploaded contacts who are registered as players. */
  getContactList: get('user/list-by-contacts').returns<Profile[] | null>(),
  postUploadContact: post('user-contact/save', (contacts: Invitee[]) => ({ contacts }), jsonBody, true),
};
