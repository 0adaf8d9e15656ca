import { fields, get, post, withDefaults } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';
import type { DiscountPriceRow } from './cardKind';
import type { CardRequest, RightsRequest } from './cardRequests';

/** A `season` card books for free, for a year or a month. */
export const cardKinds = { stored: 1, discount: 2, storedDiscount: 3, season: 4, memberPrices: 5 };

/** A membership card that somebody holds. */
export interface MemberCard {
  id: number;
  card_name?: string;
  card_code?: string;
  stadium_name?: string;
  /** 0: no longer valid. */
  status?: number;
  /** One of `cardKinds`. */
  card_type?: number;
  /** Percent of the price that is paid with it. */
  discount_rate?: number;
  /** Fen. */
  balance: number;
  face_value?: number;
  sale_price?: number;
  /** So many bookings at a reduced price it was bought with; 0: they aren't counted. */
  max_count?: number;
  /** Bookings that are left at a reduced price, and the fen that a stored-value card takes off each. */
  usable_count?: number;
  reduce_money?: number;
  /** Of a season card: so many bookings, a day (mode 0) or in all, by the hour (type 0) or by the head. */
  limit_order?: number;
  limit_mode?: number;
  limit_type?: number;
  /** When it was bought. */
  recharge_time?: string;
  created_time?: string;
  valid_time_end?: string;
  /** Ends when its balance is used up. */
  is_auto_disable?: number;
  /** The rules of its kind when it was bought, or their JSON text: `getRules` reads both. */
  recharge_rule_info?: object | null;
  recharge_rule?: string;
  /** The order by which it was bought, how that was paid, and by whom. */
  payment_id?: number;
  channel_name?: string;
  user_id?: number;
  expired_reason?: string;
  /** Why it can't be used as usual. */
  reason?: string;
  remark?: string;
  [more: string]: unknown;
}

export interface HeldCards {
  /** The card that pays; 0 none. */
  id: number;
  /** Fen; missing where the servers have only named the card. */
  balance?: number;
  /** From when to when it is valid. */
  expired: string;
  /** How many cards the player has at the venue. */
  count: number;
}

export interface VipCardSetting {
  id: number;
  stadium_id: number;
  /** 1: cards are sold. */
  status: number;
  /** Not 0: sales end at `valid_time_end`. */
  valid_time_status: number;
  valid_time_start: string;
  valid_time_end: string;
  /** The kinds of card as a JSON text, amounts in fen. */
  recharge_rules: string | null;
}

type OfVenue<Fields> = Fields & { stadium_id: number };

const ofKind = (stadium_id: number, valid_sn: number) => ({ stadium_id, valid_sn });
const ofCard = (id?: number) => ({ id: id || 0 });

/** The membership cards of a venue. */
export const vipSettingService = {
  getStadiumVipSetting: get('stadium-vip-setting/info', ofVenue).gives<VipCardSetting | null>(),
  postStadiumVipSetting: post('stadium-vip-setting/save', fields<VipCardSetting>),
  postChangeStatus: post('stadium-vip-setting/change-status', fields<OfVenue<{ status: number }>>),
  /** Gives the `valid_sn` of the new kind. */
  postAddVipCard: post('stadium-vip-setting/add', fields<OfVenue<CardRequest>>).gives<number>(),
  postEditVipCard: post('stadium-vip-setting/edit', fields<OfVenue<CardRequest>>),
  postOnVipCard: post('stadium-vip-setting/on', ofKind),
  postOffVipCard: post('stadium-vip-setting/off', ofKind),
  postDeleteVipCard: post('stadium-vip-setting/delete', ofKind),
  getVipHoliday: get('stadium-vip-setting/holiday', ofVenue),
  /** The venue's prices, none of them reduced. */
  getStadiumRuleSetting: get('stadium-vip-setting/setting', ofVenue).gives<DiscountPriceRow[] | null>(),

  getVipCards: get('stadium-balance/vip-card', fields<OfVenue<{ user_id: number }>>).gives<
    MemberCard[] | null
  >(),
  /** Sets a card for the member `vip_id`. */
  postVipCardInput: post('stadium-vip-card-setting/add', fields<OfVenue<CardRequest & { vip_id: number }>>),
  postEditVipCardDate: post('stadium-balance/edit-vip-card', (rights: OfVenue<Partial<RightsRequest>>) =>
    withDefaults({ id: 0, limit_order: 1, remark: '', valid_time_end: '' }, rights),
  ),
  /** Above 0: the card may be voided. */
  getVipCardInvalid: get('stadium-vip-card-setting/has-invalid', ofCard).gives<number | null>(),
  postVipCardInvalid: post('stadium-vip-card-setting/invalid', ofCard),
  /** How many cards a player has, and the one that is chosen already. */
  postVipCardList: post(
    'stadium-block/vip-card',
    { stadium_id: 0, mobile: '' },
    { quiet: true },
  ).gives<Partial<HeldCards> | null>(),
  postListVipCard: post('stadium-vip-card-setting/list', { stadium_id: 0, mobile: '' }).gives<
    MemberCard[] | null
  >(),
};
