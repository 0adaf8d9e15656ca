import { get, post, typedParams, withDefaults } from 'kovan-util/service';
import { venueParams } from '../venueParams';
import type { DiscountPriceRow } from './cardKind';
import type { CardRequest, RightsRequest } from './cardRequests';

/** Values of `card_type`. A `season` card gives free bookings for a month or a year. */
export const cardKinds = { stored: 1, discount: 2, storedDiscount: 3, season: 4, memberPrices: 5 };

/** A membership card that a player has. */
export interface MemberCard {
  id: number;
  card_name?: string;
  card_code?: string;
  stadium_name?: string;
  /** 0 if the card is no longer valid. */
  status?: number;
  /** One of `cardKinds`. */
  card_type?: number;
  /** Percentage of a booking's price that has to be paid with the card: 80 means 20% off. */
  discount_rate?: number;
  /** In fen, like `face_value` and `sale_price`. */
  balance: number;
  face_value?: number;
  sale_price?: number;
  /** Number of discounted bookings that came with the card; 0 if their number isn't limited. */
  max_count?: number;
  /**
   * Number of discounted or free bookings that are left. With a stored-value card, the discount on each of
   * them is `reduce_money`, in fen.
   */
  usable_count?: number;
  reduce_money?: number;
  /**
   * Number of free bookings with a season card: per day if `limit_mode` is 0, otherwise in total. They are
   * for courts sold by the hour if `limit_type` is 0, and for courts sold per person if it is 1.
   */
  limit_order?: number;
  limit_mode?: number;
  limit_type?: number;
  /** When the card was bought. */
  recharge_time?: string;
  created_time?: string;
  valid_time_end?: string;
  /** Whether the card expires once its balance is used up. */
  is_auto_disable?: number;
  /**
   * Rules of the card's kind at the time of purchase. `recharge_rule` contains them as JSON; `getRules` reads
   * both.
   */
  recharge_rule_info?: object | null;
  recharge_rule?: string;
  /**
   * Id of the order with which the card was bought. `channel_name` is the payment method, `user_id` the
   * buyer.
   */
  payment_id?: number;
  channel_name?: string;
  user_id?: number;
  expired_reason?: string;
  /** Why the card is unusable or restricted. Shown instead of `remark`. */
  reason?: string;
  remark?: string;
  [more: string]: unknown;
}

export interface CardSelection {
  /** Id of the card to pay with; 0 for none. */
  id: number;
  /** In fen; missing if only the card's id is known. */
  balance?: number;
  /** The card's validity period as text. */
  expired: string;
  /** Number of cards that the player has at the venue. */
  count: number;
}

export interface VipCardSetting {
  id: number;
  stadium_id: number;
  /** 1 if the venue sells membership cards. */
  status: number;
  /** If not 0, sales end at `valid_time_end`. */
  valid_time_status: number;
  valid_time_start: string;
  valid_time_end: string;
  /** Kinds of card as JSON, with amounts in fen. */
  recharge_rules: string | null;
}

type WithVenueId<Fields> = Fields & { stadium_id: number };

const kindParams = (stadium_id: number, valid_sn: number) => ({ stadium_id, valid_sn });
const cardParams = (id?: number) => ({ id: id || 0 });

/** Requests for the membership cards of a venue. */
export const vipSettingService = {
  getStadiumVipSetting: get('stadium-vip-setting/info', venueParams).returns<VipCardSetting | null>(),
  postStadiumVipSetting: post('stadium-vip-setting/save', typedParams<VipCardSetting>),
  postChangeStatus: post('stadium-vip-setting/change-status', typedParams<WithVenueId<{ status: number }>>),
  /** Returns the `valid_sn` of the new kind. */
  postAddVipCard: post('stadium-vip-setting/add', typedParams<WithVenueId<CardRequest>>).returns<number>(),
  postEditVipCard: post('stadium-vip-setting/edit', typedParams<WithVenueId<CardRequest>>),
  postOnVipCard: post('stadium-vip-setting/on', kindParams),
  postOffVipCard: post('stadium-vip-setting/off', kindParams),
  postDeleteVipCard: post('stadium-vip-setting/delete', kindParams),
  getVipHoliday: get('stadium-vip-setting/holiday', venueParams),
  /** Returns the venue's normal prices, without any reduction. */
  getStadiumRuleSetting: get('stadium-vip-setting/setting', venueParams).returns<DiscountPriceRow[] | null>(),

  getVipCards: get('stadium-balance/vip-card', typedParams<WithVenueId<{ user_id: number }>>).returns<
    MemberCard[] | null
  >(),
  /** Adds a card for the member `vip_id`. */
  postVipCardInput: post(
    'stadium-vip-card-setting/add',
    typedParams<WithVenueId<CardRequest & { vip_id: number }>>,
  ),
  postEditVipCardDate: post('stadium-balance/edit-vip-card', (rights: WithVenueId<Partial<RightsRequest>>) =>
    withDefaults({ id: 0, limit_order: 1, remark: '', valid_time_end: '' }, rights),
  ),
  /** Returns a positive number if the card may be voided. */
  getVipCardInvalid: get('stadium-vip-card-setting/has-invalid', cardParams).returns<number | null>(),
  postVipCardInvalid: post('stadium-vip-card-setting/invalid', cardParams),
  /** Returns how many cards a player has, and the one that the servers suggest for paying. */
  postVipCardList: post(
    'stadium-block/vip-card',
    { stadium_id: 0, mobile: '' },
    { quiet: true },
  ).returns<Partial<CardSelection> | null>(),
  postListVipCard: post('stadium-vip-card-setting/list', { stadium_id: 0, mobile: '' }).returns<
    MemberCard[] | null
  >(),
};
