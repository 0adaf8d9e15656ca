import { post } from 'kovan-util/service';

/** A membership card that somebody holds. */
export interface MemberCard {
  id: number;
  card_name?: string;
  /** 2 is a discount card. */
  card_type?: number;
  /** Percent of the price that is paid with it. */
  discount_rate?: number;
  /** Fen. */
  balance: number;
  created_time?: string;
  valid_time_end?: string;
  /** Why it can't be used as usual. */
  reason?: string;
  remark?: string;
  [more: string]: unknown;
}

/** The membership cards of a venue. */
export const vipSettingService = {
  /** How many cards a player has, and the one that is chosen already. */
  postVipCardList: post('stadium-block/vip-card', { stadium_id: 0, mobile: '' }),
  postListVipCard: post('stadium-vip-card-setting/list', { stadium_id: 0, mobile: '' }),
};
