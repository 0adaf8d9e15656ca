import type { VenueRecord } from 'kovan-stadium/venue/types';
/** The signed-in user's record on the server. Amounts are in fen. */
export interface UserRecord {
  id?: number;
  username?: string;
  name?: string;
  mobile?: string;
  avatar?: string;
  wechat_avatar?: string;
  wechat_nickname?: string;
  face_photo?: string;
  sex?: number;
  birth_day?: string;
  identity_status?: number;
  is_master?: number;
  /** If not 0, the account can't be closed from the app. */
  is_b_user?: number;
  /** QR code that opens the doors. Only used if the manager's record has none. */
  user_qr?: string;
  is_debug?: number;
  balance?: number;
  merchant_balance?: number;
  withdraw_money?: number;
  frozen_money?: number;
  frozen_list?: { title?: string; money?: number }[] | null;
  /** The part of the balance that was a gift. */
  present_money?: number;
  statistic_info?: { bills: number; hours: number; run: number; stadiums: number };
  /** Only in the copy stored on the device. If true, the next start requests the manager's record at once. */
  was_manager?: boolean;
  [more: string]: unknown;
}

/** The signed-in user, with a record for each of their roles. */
export interface StadiumUserInfo {
  user?: UserRecord;
  stadium?: (VenueRecord & { stadium_name?: string }) | null;
  invite_status?: number | string;
  stadium_manager?: Record<string, unknown> | null;
  coach?: Record<string, unknown> | null;
  member?: { member_type?: number | string; [more: string]: unknown } | null;
  stadium_user?: Record<string, unknown> | null;
  wechat_stadium?: VenueRecord | null;
}

export interface StadiumUserPermissions {
  usertype?: number;
  usertypename?: string;
  /** Permission keys, separated by commas. */
  permissions?: string;
}
