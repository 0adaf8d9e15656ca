type Length = number | string;

/** Style of a text element, as sent by the server. Lengths are in design units. */
export interface ApiRowCss {
  width?: Length;
  height?: Length;
  borderColor?: string;
  borderWidth?: Length;
  bgColor?: string;
  marginBottom?: Length;
  marginRight?: Length;
  color?: string;
  bold?: boolean | number;
  size?: Length;
  lineHeight?: Length;
  dock?: string;
  textDecorationLine?: string;
  [more: string]: unknown;
}

/** What a tap on a row or a button does. The screen implements the action for each `key`. */
export interface ApiRowClick {
  key?: string;
  title?: string;
  disable?: boolean | number;
  /** Position of a row's button. */
  dock?: string;
  param?: { id?: number | string; is_vip?: number; user_id?: number; data?: any } | null;
}

/** A row as described by the server. A row with the name "-" is a divider. */
export interface ApiRowItem {
  name?: string;
  name_css?: ApiRowCss | null;
  desc?: string;
  desc_css?: ApiRowCss | null;
  value?: string | number;
  value_css?: ApiRowCss | null;
  value_desc?: string;
  value_desc_css?: ApiRowCss | null;
  value_dock?: string;
  value_can_copy?: string | number;
  icon?: string;
  click?: ApiRowClick | null;
}

export interface BillDetailSection {
  class: string;
  items?: ApiRowItem[] | null;
  /** A tag if `class` is "bill", the background colour if it is "announce". */
  extra?: string;
  status?: { name?: string } | null;
  /** The type of the order. */
  bill?: { name?: string; value?: string } | null;
}

/**
 * Price of one court for one period, in fen. The first row determines for all rows whether prices are per
 * person.
 */
export interface GroundCostRow {
  valid_time_start: string;
  valid_time_end: string;
  /** The server's text for the period. */
  time?: string;
  stadium_ground_code?: string;
  price?: number;
  /** Price for members; -1 if there is none. */
  discount_price?: number;
  /** 2 if membership cards can't be used to pay for the period. */
  time_type?: number;
  /** If this or `price_type` is 1, prices are per person. */
  cost_type?: number;
  price_type?: number;
  limit_count?: number;
}

/** What a membership card paid for an order, in fen, and the current state of the card. */
export interface CardUsageRow {
  card_code?: string;
  total_cost?: number;
  cost?: number;
  discount_name?: string;
  discount_cost?: number;
  recharge_rule_info?: { card_type?: number } | null;
  balance?: number;
  status?: number;
}
