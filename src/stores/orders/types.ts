/** A booking of one or more grounds, as the server keeps it. Times are local, money is fen. */
export interface BillRecord {
  id: number;
  /** The number that the user knows the order by. */
  bill_code?: string;
  type?: number;
  play_type?: number;
  /** 1 the player, 2 the venue's staff for the player, 3 the Kiko robot */
  deal_by?: number;
  bill_status?: number;
  /** Of an order through the venue's WeChat channel: 0 while it waits to be accepted. */
  status?: number;
  /** 6 is the venue's WeChat channel. */
  from_source?: number;
  valid_time_start?: string;
  valid_time_end?: string;
  /** The server's own wording of the period. */
  time_desc?: string;
  created_time?: string;
  /** Empty while unpaid. */
  paid_time?: string;
  channel_code?: string;
  channel_name?: string;
  cost?: number;
  /** What the venue is credited. */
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

/** Totals over all orders of a list, not only those of the page. */
export interface BillTotals {
  total_cost?: number;
  total_counts?: number;
  total_settle?: number;
  /** Minutes of play. */
  total_time?: number;
  total_money?: number;
}

/** What some kinds of orders come to together. */
export interface TurnoverSummaryGroup extends BillTotals {
  /** Of saved wages: what the agreement fixes for a month, and on how many of its days the equipment ran. */
  total_origin?: number;
  total_days?: number;
}

export interface BillPage {
  page_list?: BillRecord[];
  total_data?: BillTotals;
}
