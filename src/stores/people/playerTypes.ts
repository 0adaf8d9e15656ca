/** A player who books the venue through the players' app. Money is in fen. */
export interface PlayerRecord {
  id?: number;
  username?: string;
  /** The name under which the venue added the player. */
  name?: string;
  /** Nickname that the venue has given the player. */
  remark_name?: string;
  avatar?: string;
  mobile?: string;
  /** The player's id as a member of the venue; 0 if not a member. */
  vip_id?: number;
  play_count?: number;
  bill_count?: number;
  latest_bill_time?: string;
  monthly_cost?: number;
  all_cost?: number;
  [more: string]: unknown;
}

/** A player in the venue's list. */
export interface VenuePlayer extends PlayerRecord {
  id: number;
  /** `memberType` for a member, `nonMemberType` for everyone else. */
  user_type?: number;
  has_vip_card?: number;
  created_time?: string;
}

/** The `user_type` of players who aren't members. */
export const nonMemberType = 2;

export interface PlayerPage {
  /** Number of players that match the request. */
  total?: number;
  vip_count?: number;
  user_count?: number;
  data?: VenuePlayer[] | null;
}

/**
 * The text that the platform has written for one step of the walkthrough for a campaign that sells membership
 * cards. `code` identifies the step.
 */
export interface PlayerImportTemplateItem {
  code: string;
  title: string;
  content: string;
}
