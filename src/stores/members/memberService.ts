import { fields, get, jsonBody, post } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';

/** Somebody whom the venue keeps as a member. Money is fen. */
export interface VenueMember {
  id: number;
  /** The player behind the member. */
  user_id: number;
  stadium_id?: number;
  /** The name that the venue gave, and the player's own. Either may be empty. */
  name?: string;
  user_name?: string;
  mobile?: string;
  avatar?: string;
  description?: string;
  has_vip_card?: number;
  /** Of all cards together. */
  balance?: number;
  valid_time_end?: string;
  recharge_time?: string;
  created_time?: string;
  all_cost?: number;
  monthly_cost?: number;
  play_count?: number;
  bill_count?: number;
  latest_bill_time?: string;
  /** How often a card was bought. */
  vip_buy_count?: number;
  /** Above 0: imported with others; the number can't be changed. */
  is_contact?: number;
}

/** The `user_type` of members; ordinary players have 2. */
export const memberType = 1;

/** A member as it is saved; `id` is 0 for a new one. */
export interface MemberFields {
  id: number;
  stadium_id: number;
  vip_name: string;
  user_type: number;
  mobile: string;
  description: string;
  valid_time_end?: string;
  balance?: number;
}

export interface ImportRow extends MemberFields {
  name: string;
  order_type: number;
  has_vip_card: number;
}

export type ContactRow = Omit<MemberFields, 'id'>;

export interface MemberPage {
  data?: VenueMember[] | null;
  total?: number;
  total_balance?: number;
}

export interface PhotoSet {
  /** Paths, joined with ",". */
  picurl?: string;
}

interface Movement {
  stadium_id: number;
  user_id: number;
  cost: number;
  /** What it is for. */
  cost_desc: string;
}

const importing = <Row>(query: string) =>
  post(`stadium-vip/batch-add-info?${query}`, (stadium_vip: Row[]) => ({ stadium_vip }), jsonBody, true);

export const memberService = {
  getMembers: get('stadium-vip/list-info', {
    stadium_id: 0,
    page: 1,
    page_size: 12,
    balance: 0,
    user_type: memberType,
    order_type: 0,
    search_key: '',
  }).gives<MemberPage | null>(),
  getMember: get('stadium-vip/detail-info', { id: 0 }).gives<VenueMember | null>(),
  postAdd: post('stadium-vip/add-info', fields<MemberFields>),
  postUpdate: post('stadium-vip/update-info', fields<MemberFields>),
  postDelete: post('stadium-vip/del', fields<{ id: number; stadium_id?: number }>),
  /** Ends a step of the venue's application: `status` 1 says that there are such people, 2 that there are none. */
  postSureAdd: post('stadium-vip/sure-add-info', { stadium_id: 0, status: 0, user_type: memberType }),
  /** Answers a summary to show. */
  postContacts: importing<ContactRow>('is_contact=1').gives<string | null>(),
  postSheetRows: importing<ImportRow>('is_contact=1&with_card=0'),

  /** Raises a balance by `cost` fen. Here `vip_id` is the card's id. */
  postRecharge: post('stadium-balance/Recharge', fields<Movement & { vip_id: number; marks: string }>),
  /** Takes `cost` fen off a card. */
  postCost: post('stadium-balance/cost', fields<Movement & { card_id: number; remarks: string }>),

  /** Photographs of the venue's paper list. */
  getPhotos: get('uploadpicmember/list', ofVenue).gives<{ data?: PhotoSet[] | null } | null>(),
  postPhotos: post('uploadpicmember/add', fields<{ stadium_id: number; picurl: string }>),
};
