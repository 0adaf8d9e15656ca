/** Somebody who books the venue through the players' app. Money is fen. */
export interface PlayerRecord {
  id?: number;
  username?: string;
  /** As it was recorded when the venue added the player. */
  name?: string;
  /** The name that the venue gave. */
  remark_name?: string;
  avatar?: string;
  mobile?: string;
  /** The id as a member of the venue, else 0. */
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
  /** `memberType` or `ordinaryType`. */
  user_type?: number;
  has_vip_card?: number;
  created_time?: string;
}

/** The `user_type` of players who are no members. */
export const ordinaryType = 2;

export interface PlayerPage {
  /** Of those who were asked for. */
  total?: number;
  vip_count?: number;
  user_count?: number;
  data?: VenuePlayer[] | null;
}

/** A step of the walkthrough that the platform has left for a venue. */
export interface PlayerImportTemplateItem {
  code: string;
  title: string;
  content: string;
}
