/** A court, as sent by the server or created here. A new one has no `id` until it is saved. */
export interface GroundEntry {
  id?: number;
  name: string;
  /** The court's number when it was created. */
  index?: number;
  sn?: number;
  sort?: number;
}

/** The price of certain courts at certain times of the week. */
export interface PriceItem {
  /** 0 until the price is saved. */
  id: number;
  /** 0: per hour, 1: per person */
  price_type: number;
  /** From 0 (Sunday) to 6 (Saturday). */
  weeks: number[];
  hour_from: number;
  hour_to: number;
  min_from?: number;
  min_to?: number;
  grounds: number[];
  /** In yuan in the form, in fen in requests. */
  price: number;
}

export interface BusinessInfo {
  stadium_id: number;
  /** 1 if the venue sells prepaid discounts or membership cards, 0 if not, -1 if not chosen yet. */
  has_vip: number;
  /** Number of courts; a string while the manager is typing. */
  ground_count: number | string;
  grounds: GroundEntry[];
  is_half_time: number;
  stadium_prices: PriceItem[];
}
