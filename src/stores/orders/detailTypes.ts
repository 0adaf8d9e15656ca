type Length = number | string;

/** How the server wants a text to look. Lengths are design units. */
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

/** What pressing a row or a button does; the screen knows its keys. */
export interface ApiRowClick {
  key?: string;
  title?: string;
  disable?: boolean | number;
  /** Where a row's button stands. */
  dock?: string;
  param?: { id?: number | string; is_vip?: number; user_id?: number; data?: any } | null;
}

/** A row as the server describes it. One named "-" is a divider. */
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
  /** Of "bill" a tag, of "announce" the card's colour. */
  extra?: string;
  status?: { name?: string } | null;
  /** The order's kind. */
  bill?: { name?: string; value?: string } | null;
}

/** The price of one ground for one period, in fen. The first row speaks for all in how prices are counted. */
export interface GroundCostRow {
  valid_time_start: string;
  valid_time_end: string;
  /** The server's own wording of the period. */
  time?: string;
  stadium_ground_code?: string;
  price?: number;
  /** For members; -1: there is none. */
  discount_price?: number;
  /** 2: the venue's cards can't pay for it. */
  time_type?: number;
  /** With 1 in either, prices are per person. */
  cost_type?: number;
  price_type?: number;
  limit_count?: number;
}

/** What one membership card gave to an order, in fen, and how it stands now. */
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
