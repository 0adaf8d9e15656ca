// The sandbox runs this file too: it imports nothing that needs a phone or a browser.
import type { ClosedPeriod } from '../venue/stadiumService';

/** A weekly period in which a card can't be used. The servers count the Sunday as 0. */
export type DisableTime = ClosedPeriod;

/** What one of the venue's prices becomes with a card. Its other fields go back as they came. */
export interface DiscountPriceRow {
  /** 0: the price of a time slot; 1: a price by the head. */
  mode: number;
  /** Fen. */
  org_price: number;
  /** Fen in `discount_mode` 0, else the percent that is paid. 0: not reduced; below 0: free. */
  new_price?: number | string | null;
  /** It was typed at some time. Says nothing about the unit of a row that came from the server. */
  ischange?: boolean;
}

/** A kind of card as the servers send it: in the venue's list, and as the rule of a card that is held. */
export interface CardKind {
  /** Its number within the venue. */
  valid_sn: number;
  /** One of `cardKinds`. */
  card_type: number;
  card_name: string;
  /** Fen. */
  face_value: number | '';
  sale_price: number | '';
  balance: number | '';
  /** From the day of purchase; 0: no end. */
  valid_month: number | '';
  /** Percent of the price that is paid. */
  discount: number | '';
  /** How `discount_desc` is read: 0 member prices, 1 discounts. */
  discount_mode: number | '';
  /** Both may come as a JSON text: read them with `listOf`. */
  discount_desc: DiscountPriceRow[] | string;
  disable_time: DisableTime[] | string;
  /** "on" sale, "off" sale, or "unpublished": never on sale yet. */
  status: string;
  valid_holiday: number;
  /** It pays for other goods too, and for which. */
  allow_other: number;
  allow_other_desc: string;
  /** So many free bookings, a day (mode 0) or in all (9), by the hour (type 0) or by the head (1). */
  limit_order: number;
  limit_mode: number;
  limit_type: number;
  /** Once one is sold, the kind can't be changed. */
  sale_count: number;
  /** Of a member's card: its end, and the day of purchase. */
  valid_time_end: string;
  recharge_time: string;
  /** It ends when its money is used up. */
  is_auto_disable: number;
  is_recharge: number;
  created_time: string;
}

/** A list of records, or the JSON text of one; anything else is none. One that is missing has come as an empty one. */
export function listOf<Row>(given: readonly Row[] | string | null | undefined): Row[] {
  try {
    const list = typeof given === 'string' ? JSON.parse(given) : given;
    return Array.isArray(list) ? list.filter((row) => Object.keys(row ?? {}).length) : [];
  } catch {
    return [];
  }
}

export interface KindFields {
  name?: string;
  /** Face value and balance, and the switches for other goods and for topping up. */
  money?: boolean;
  discount?: boolean;
  /** The booking limit of a card that books for free. */
  limit?: boolean;
  /** The discount mode and the price rows. */
  prices?: boolean;
  /** The switch that ends the card with its money. */
  autoDisable?: boolean;
}

/** What the forms show of each kind; `card_type` is the position plus 1. */
const kinds = [
  { name: '储值卡', money: true },
  { name: '折扣卡', discount: true },
  { name: '储值+折扣卡', money: true, discount: true, autoDisable: true },
  { name: '包年/包月卡', limit: true },
  { name: '储值+优惠卡', money: true, prices: true, autoDisable: true },
] satisfies KindFields[];

export const kindOptions = kinds.map(({ name }, at) => ({ label: name, value: at + 1 }));

export const fieldsOfKind = (card_type?: number | string): KindFields => kinds[Number(card_type) - 1] ?? {};
