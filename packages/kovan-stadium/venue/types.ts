export interface PromotionRule {
  status: number;
  work_day_clock_start: number;
  work_day_clock_end: number;
  weekend_clock_start: number;
  weekend_clock_end: number;
}

/** The venue's settings. Those that are simply on or off are 1 or 0. */
export interface VenueSetting {
  join_talk: number;
  bill_notice: number;
  kiko_robot: number;
  promotion_rule: PromotionRule;
  is_limit_ai?: number;
  is_manual_bill?: number;
  [more: string]: unknown;
}

/** A range of opening hours, such as "09:00-22:00". */
export interface BusinessHourRange {
  src: string;
  from_src: string;
  to_src: string;
  /** Start in hours: 9.5 for 09:30. An empty string if there is no start. */
  from: number | '';
  to: number | '';
}

/** A venue as one user sees it in one role. Amounts are in fen. */
export interface VenueRecord {
  id?: number;
  name?: string;
  role_id?: number;
  role_name?: string;
  record_id?: number;
  status?: number;
  /**
   * Status of the venue's application: 0 not submitted, 1 submitted but not yet approved, 2 approved, 3
   * rejected.
   */
  apply_status?: number;
  apply_stage?: number;
  apply_id?: number;
  /**
   * The servers send a number. The app replaces it with a boolean: whether the platform has approved the
   * venue. In the list of the user's venues, the number must also have been above 0.
   */
  is_online?: number | boolean;
  /** Bits: 2 booking by phone, 4 online orders, 8 AI venue. */
  online_status?: number;
  /** 0 if the venue was taken offline, otherwise 1. */
  stadium_status?: number;
  is_wechat_stadium?: number;
  is_half_time?: number;
  order_online_time?: string;
  ai_online_time?: string;
  ai_sure_status?: number;
  province_id?: number;
  city_id?: number;
  county_id?: number;
  addr?: string;
  lng_lat_level?: number;
  /** Storage paths of the venue's pictures, separated by commas. */
  media?: string;
  business_clock_start?: number;
  business_clock_end?: number;
  stadium_clock_start?: number;
  stadium_clock_end?: number;
  /** JSON array of strings such as "09:00-22:00". */
  ori_business_time_desc?: string;
  has_per_capital?: number;
  has_import_vip?: number;
  is_invite?: number;
  ground_count?: number;
  stadium_setting_rule?: Partial<VenueSetting> | null;
  ext_setting?: { is_limit_ai?: number; is_edit_vip?: number; [more: string]: unknown } | null;
  stadium_manage_fee?: number;
  expired_date?: string;
  online_days?: number;
  /** Date until which the maintenance service has been paid for. */
  expired_devops?: string;
  manager_name?: string;
  manager_avatar?: string;
  description?: string;
  tags?: number[];
  /** Data from the venue's application. Only the record of the current venue has all of it. */
  detail?: Record<string, unknown>;
  stadium_detail?: Record<string, unknown>;

  /**
   * This and the fields below are added by the app. If the user has only applied for an invitation code and
   * has no venue yet, `store_id` is "re_" + `record_id`.
   */
  stadium_id?: number;
  alias_id?: number | string;
  store_id?: number | string;
  src_id?: number;
  src_store_id?: number | string;
  src_online_status?: number;
  src_is_online?: number | boolean;
  setting?: VenueSetting;
  ori_business_time?: BusinessHourRange[];
  [more: string]: unknown;
}
