/** A ground as the server sent it, or as it was made here: then it has no `id` until it is saved. */
export interface GroundEntry {
  id?: number;
  name: string;
  /** The number that it was made with. */
  index?: number;
  sn?: number;
  sort?: number;
}

/** What some grounds cost on some weekdays in some hours. */
export interface PriceItem {
  /** 0 until it is saved. */
  id: number;
  /** 0 by the hour, 1 by the person */
  price_type: number;
  /** 0 Sunday to 6 Saturday */
  weeks: number[];
  hour_from: number;
  hour_to: number;
  min_from?: number;
  min_to?: number;
  grounds: number[];
  /** Yuan in the model, fen on the wire. */
  price: number;
}

export interface BusinessInfo {
  stadium_id: number;
  /** Whether it sells prepaid discounts or member cards; -1 not chosen yet. */
  has_vip: number;
  /** The text while it is typed. */
  ground_count: number | string;
  grounds: GroundEntry[];
  is_half_time: number;
  stadium_prices: PriceItem[];
}
