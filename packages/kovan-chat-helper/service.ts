import type { VenueRecord } from 'kovan-stadium/venue/types';
import { getDeviceInfo } from 'kovan-util/requestParams';
import { jsonBody } from 'kovan-util/service';
import { get, post } from './api';

/** Somebody as the players' side knows him. */
export interface Profile {
  id: number | string;
  username?: string;
  /** A path on the image host. */
  avatar?: string;
  mobile?: string;
  [more: string]: unknown;
}

/** What a room is told of its order. */
export interface TalkGroupInfo {
  /** 0 where the servers hold no record: the conversation then carries one. */
  id?: number;
  /** Who has booked. */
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

/** The order of a room. */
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
  })).gives<TalkGroupInfo | null>(),
  /** Has the platform tell the room who has come in, by the letter of his side, and why. */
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
  })).gives<Profile[] | null>(),
  /** How the person is called in his rooms. */
  postSaveUserSignName: post('talk/save-nickname', (nickname: string) => ({ nickname })),
  /** Whoever has booked keeps the venue from writing, and lets it write again. */
  getForbiddenManager: get('talk/manager-disable', groupOf),
  getCancelForbiddenManager: get('talk/manager-enable', groupOf),
  postActionCantNotGo: post('talk/cant-not-go', groupOf),
  postQuickAction: post('talk/quick-action', (groupId: Id, text = '') => ({ group_id: groupId, text })),
  getBillInfo: get('bill/info', (id: string) => ({ id })).gives<TalkBill | null>(),
  /** A player turns an invitation to an order down. */
  getBillCanNotJoinInvite: get('bill/join-invite', (billId: Id) => ({ bill_id: billId, is_join: '0' })),
  /** Ties an order to the conversation of its room. */
  postUpdateBillConversationId: post('bill/update-bill-talk-session', (billId: Id, sessionId: string) => ({
    bill_id: billId,
    talk_session_id: sessionId,
  })),
  postUpdateBillConversationActiveness: post('bill/update-talk-active', (id: Id) => ({ id })),
  postUpdateBillConversationSpeakingTime: post('user/update-latest-talk-time', (venueId: Id, billId: Id) => ({
    stadium_id: venueId,
    bill_id: billId,
  })),
  getStadiumInfo: get('stadium/info', (id: Id) => ({ id })).gives<VenueRecord | null>(),
  getUserSearch: get('user/search', (page = 1, { pageSize = 10, searchKey = '' } = {}) => ({
    page,
    page_size: pageSize,
    search_key: searchKey,
  })).gives<Profile[] | null>(),
  /** Answers the invited persons' ids in the room. */
  postBillInviteUsers: post('bill/invite', (id: string, mobiles: (string | undefined)[]) => ({
    id,
    mobiles: mobiles.map(digits),
  })).gives<Record<string, string | number> | null>(),
  getUserListByBillId: get('user/list-by-bill', (billId: string) => ({ bill_id: billId })).gives<
    Profile[] | null
  >(),
  getUserListByIds: get('user/list-by-ids', (ids: string[]) => ({
    ids,
    flag: getDeviceInfo().ignoreUserName ? 0 : 1,
  })).gives<Profile[] | null>(),
  getRencentPlayerList: get('user/list-recent-play-with', (limit = 10) => ({ limit })).gives<
    Profile[] | null
  >(),
  /** Those of the uploaded phone book who play here. */
  getContactList: get('user/list-by-contacts').gives<Profile[] | null>(),
  postUploadContact: post('user-contact/save', (contacts: Invitee[]) => ({ contacts }), jsonBody, true),
};
