/** An order for one or more courts, as the server stores it. Times are local, money is in fen. */
export interface BillRecord {
  id: number;
  /** The order number that users see. */
  bill_code?: string;
  type?: number;
  play_type?: number;
  /** Who placed the order: 1 the player, 2 the venue's staff for the player, 3 the Kiko robot. */
  deal_by?: number;
  bill_status?: number;
  /** For orders through the venue's WeChat channel: 0 until the order is accepted. */
  status?: number;
  /** Where the order came from; 6 is the venue's WeChat channel. */
  from_source?: number;
  valid_time_start?: string;
  valid_time_end?: string;
  /** The booked time, as worded by the server. */
  time_desc?: string;
  created_time?: string;
  /** Empty while unpaid. */
  paid_time?: string;
  channel_code?: string;
  channel_name?: string;
  cost?: number;
  /** Amount credited to the venue. */
  settle?: number;
  add_earning?: number;
  money?: number;
  ground_names?: string[];
  username?: string;
  vip_name?: string;
  user_mobile?: string;
  tag?: string;
  wechat_bill_remark?: { text: string; color: string; time: string };
  is_talk?: number;
  [more: string]: unknown;
}

/** Totals of the whole list, not just of the loaded page. */
export interface BillTotals {
  total_cost?: number;
  total_counts?: number;
  total_settle?: number;
  /** Playing time in minutes. */
  total_time?: number;
  total_money?: number;
}

/** Totals for one kind of income, which can come from several types of orders. */
export interface TurnoverSummaryGroup extends BillTotals {
  /**
   * Only set in the group for the labour costs that an AI venue saves: the amount for a full month, according
   * to the agreement. `total_days` is the number of days in the month on which the equipment ran.
   */
  total_origin?: number;
  total_days?: number;
}

export interface BillPage {
  page_list?: BillRecord[];
  total_data?: BillTotals;
}
