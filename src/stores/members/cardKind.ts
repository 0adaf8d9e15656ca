// The sandbox, a stand-in for the servers, runs this file too. So it must not import anything that needs a
// phone or a browser.
import type { ClosedPeriod } from '../venue/stadiumService';

/** A weekly period in which a card can't be used. For the servers, Sunday is 0. */
export type DisableTime = ClosedPeriod;

/**
 * One of the venue's prices, and the price with this card. Fields that aren't listed here are sent back
 * unchanged.
 */
export interface DiscountPriceRow {
  /** 0: price of a time slot; 1: price per person. */
  mode: number;
  /** In fen. */
  org_price: number;
  /**
   * In fen if `discount_mode` is 0, otherwise the percentage that is paid. 0: no reduction; negative: free.
   */
  new_price?: number | string | null;
  /**
   * Whether the price has ever been edited. This doesn't indicate whether `new_price` is in fen or a
   * percentage.
   */
  ischange?: boolean;
}

/**
 * A kind of membership card. The servers send it in the venue's list of kinds and as the rules of a member's
 * card.
 */
export interface CardKind {
  /**
   * Number of this kind within the venue. The servers may later give the number to another kind, so don't use
   * it as a lasting id.
   */
  valid_sn: number;
  /** One of `cardKinds`. */
  card_type: number;
  card_name: string;
  /** In fen, like `sale_price` and `balance`. */
  face_value: number | '';
  sale_price: number | '';
  balance: number | '';
  /** Months from the day of purchase; 0: unlimited. */
  valid_month: number | '';
  /** Percentage of the price that is paid. */
  discount: number | '';
  /** Meaning of the prices in `discount_desc`. 0: member prices; 1: percentages. */
  discount_mode: number | '';
  /** May be a JSON string, like `disable_time`; read both with `listOf`. */
  discount_desc: DiscountPriceRow[] | string;
  disable_time: DisableTime[] | string;
  /** "on" (on sale), "off" (not on sale) or "unpublished" (never on sale yet). */
  status: string;
  valid_holiday: number;
  /**
   * Whether the card can also be used to pay for goods, not only for courts. `allow_other_desc` says for
   * which goods.
   */
  allow_other: number;
  allow_other_desc: string;
  /**
   * Number of free bookings: per day if `limit_mode` is 0, in total if it is 9. They are for courts sold by
   * the hour if `limit_type` is 0, and for courts sold per person if it is 1.
   */
  limit_order: number;
  limit_mode: number;
  limit_type: number;
  /** Number of cards sold. Once it is above 0, this kind of card can't be changed any more. */
  sale_count: number;
  /** End date of a member's card. `recharge_time` is its day of purchase. */
  valid_time_end: string;
  recharge_time: string;
  /** Whether the card expires when its balance is used up. */
  is_auto_disable: number;
  is_recharge: number;
  created_time: string;
}

/**
 * Returns the rows of a list, which may be given as a JSON string. Returns an empty list for anything else.
 * Skips empty records, which stand for missing rows.
 */
export function listOf<Row>(value: readonly Row[] | string | null | undefined): Row[] {
  try {
    const list = typeof value === 'string' ? JSON.parse(value) : value;
    return Array.isArray(list) ? list.filter((row) => Object.keys(row ?? {}).length) : [];
  } catch {
    return [];
  }
}

export interface KindFields {
  name?: string;
  /**
   * Whether to show the face value and the balance, and the switches that allow top-ups and purchases of
   * goods.
   */
  money?: boolean;
  discount?: boolean;
  /** Whether to show the booking limit of a card with free bookings. */
  limit?: boolean;
  /** Whether to show the discount mode and the price rows. */
  prices?: boolean;
  /** Whether to show the switch that lets the card expire when its balance is used up. */
  autoDisable?: boolean;
}

/** Fields in the forms for each kind of card. `card_type` is the index plus 1. */
const kinds = [
  { name: '储值卡', money: true },
  { name: '折扣卡', discount: true },
  { name: '储值+折扣卡', money: true, discount: true, autoDisable: true },
  { name: '包年/包月卡', limit: true },
  { name: '储值+优惠卡', money: true, prices: true, autoDisable: true },
] satisfies KindFields[];

export const kindOptions = kinds.map(({ name }, at) => ({ label: name, value: at + 1 }));

export const fieldsOfKind = (card_type?: number | string): KindFields => kinds[Number(card_type) - 1] ?? {};
