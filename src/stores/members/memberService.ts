import { get, jsonBody, post, typedParams } from 'kovan-util/service';
import { venueParams } from '../venueParams';

/** A member of the venue. Amounts are in fen. */
export interface VenueMember {
  id: number;
  /** The member's id as a player. */
  user_id: number;
  stadium_id?: number;
  /** Name given by the venue; `user_name` is the player's own. Either may be empty. */
  name?: string;
  user_name?: string;
  mobile?: string;
  avatar?: string;
  description?: string;
  has_vip_card?: number;
  /** Total balance of the member's cards. */
  balance?: number;
  valid_time_end?: string;
  recharge_time?: string;
  created_time?: string;
  all_cost?: number;
  monthly_cost?: number;
  play_count?: number;
  bill_count?: number;
  latest_bill_time?: string;
  /** Number of cards that the member has bought. */
  vip_buy_count?: number;
  /**
   * Positive if the member was added by a batch import. The mobile number of such a member can't be changed.
   */
  is_contact?: number;
}

/** `user_type` of members. Ordinary players have 2. */
export const memberType = 1;

/** Fields for saving a member. `id` is 0 for a new one. */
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
  /** Comma-separated storage paths. */
  picurl?: string;
}

interface BalanceChange {
  stadium_id: number;
  user_id: number;
  cost: number;
  /** What the money is for. */
  cost_desc: string;
}

const importRequest = <Row>(query: string) =>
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
  }).returns<MemberPage | null>(),
  getMember: get('stadium-vip/detail-info', { id: 0 }).returns<VenueMember | null>(),
  postAdd: post('stadium-vip/add-info', typedParams<MemberFields>),
  postUpdate: post('stadium-vip/update-info', typedParams<MemberFields>),
  postDelete: post('stadium-vip/del', typedParams<{ id: number; stadium_id?: number }>),
  /**
   * Tells the servers whether the venue has people of this `user_type`: `status` is 1 if it has, 2 if it
   * hasn't. This completes a step of setting up the venue.
   */
  postSureAdd: post('stadium-vip/sure-add-info', { stadium_id: 0, status: 0, user_type: memberType }),
  /** Imports contacts as members. Returns a summary to display. */
  postContacts: importRequest<ContactRow>('is_contact=1').returns<string | null>(),
  postSheetRows: importRequest<ImportRow>('is_contact=1&with_card=0'),

  /** Adds `cost` fen to a card's balance. Here `vip_id` is the card's id. */
  postRecharge: post(
    'stadium-balance/Recharge',
    typedParams<BalanceChange & { vip_id: number; marks: string }>,
  ),
  /** Deducts `cost` fen from a card. */
  postCost: post('stadium-balance/cost', typedParams<BalanceChange & { card_id: number; remarks: string }>),

  /** Returns the photos of the venue's paper list of members. */
  getPhotos: get('uploadpicmember/list', venueParams).returns<{ data?: PhotoSet[] | null } | null>(),
  postPhotos: post('uploadpicmember/add', typedParams<{ stadium_id: number; picurl: string }>),
};
