import type { VenueRecord } from 'kovan-stadium/venue/types';
/** The signed-in person as the server describes it. Money is fen. */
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
  /** Not 0: the account can't be closed from the app. */
  is_b_user?: number;
  /** Opens the doors for whoever has no code as a manager. */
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
  /** Only in the record that the device keeps: its next start asks for the manager's record at once. */
  was_manager?: boolean;
  [more: string]: unknown;
}

/** The answer to "who am I": the person and what the server lets it be. */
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
  /** Keys, separated by commas. */
  permissions?: string;
}
