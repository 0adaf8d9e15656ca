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

const digits = (mobile: unknown) => String(mobile ?? '').replace(/\D/g, '');

export const chatService = {
  getGroupInfo: get('talk/group-info', (groupId: string) => ({
    group_id: groupId,
    retryTime: 3,
  })).gives<TalkGroupInfo | null>(),
  /** Has the platform tell the room that the venue has come in. */
  getSystemEnter: get('talk/system-enter', (groupId: string) => ({ group_id: groupId, from_source: 'b' })),
  getBillInfo: get('bill/info', (id: string) => ({ id })).gives<TalkBill | null>(),
  /** Answers the invited persons' ids in the room. */
  postBillInviteUsers: post('bill/invite', (id: string, mobiles: unknown[]) => ({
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
  getRencentPlayerList: get('user/list-recent-play-with', { limit: 10 }).gives<Profile[] | null>(),
  /** Those of the uploaded phone book who play here. */
  getContactList: get('user/list-by-contacts').gives<Profile[] | null>(),
  postUploadContact: post('user-contact/save', (contacts: Invitee[]) => ({ contacts }), jsonBody, true),
};
