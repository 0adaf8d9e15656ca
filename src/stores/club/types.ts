/** Numbers of the club service often come as texts. */
type Code = number | string;

/** Rows on their own, or in the record of a page. */
export type Page<Row> = Row[] | { data?: Row[] | null } | null;

/** Somebody in any record of a club. The name stands in another field by the kind of record: `nameOf` finds it. */
export interface ClubPerson {
  user_id?: Code;
  name?: string;
  user_name?: string;
  username?: string;
  avatar?: string;
}

export interface ClubMember extends ClubPerson {
  is_manager?: Code;
  is_forbid_talk?: Code;
  /** Activities that the member has started and joined. */
  initiator?: Code;
  participants?: Code;
}

/** Somebody who can be invited. The rows come grouped by their letter. */
export interface InviteCandidate extends ClubPerson {
  mobile?: string;
  pinyin_index?: string;
}

/** A club in the venue's list. */
export interface ClubRow {
  id: Code;
  club_name?: string;
  member_count?: Code;
  /** Activities that one can still join, and how many of them are games and challenges. */
  total_count?: Code;
  yueqiu_count?: Code;
  tiaozhan_count?: Code;
  last_lean_message?: string;
  last_message_from?: string;
  unread_lean_count?: Code;
  is_forbid_talking?: Code;
}

export interface Bulletin {
  id?: Code;
  title?: string;
  content?: string;
  endtime?: string;
  created_time?: string;
}

export interface ClubInfo {
  id: Code;
  club_name?: string;
  club_description?: string;
  stadium_id?: Code;
  stadium_name?: string;
  /** The venue's own club, which its players are in from the start. */
  is_default?: Code;
  /** Nobody but the manager may talk. */
  is_forbid_talking?: Code;
  member_count?: Code;
  /** The first of them. */
  members?: ClubMember[];
  /** Its conversation in the messaging service. */
  session_id?: string;
  stadium_manager_id?: Code;
  manager_id?: Code;
  activity_bulletin?: Bulletin | null;
}

/** A message of the club's box. */
export interface BoxMessage {
  content?: string;
  created_time?: string;
}

/** What a player has won in a challenge. */
export interface ChallengeResult extends ClubPerson {
  rounds?: Code;
}

/** A game or a challenge. The card knows its kind of play as `play_type`, its page as `activity_sub_type`. */
export interface ClubActivity extends ClubPerson {
  id: Code;
  activity_type?: Code;
  status?: Code;
  play_type?: Code;
  activity_sub_type?: Code;
  pay_rule?: Code;
  prize_rule?: Code;
  success_deadline?: string;
  success_min_number?: Code;
  starttime?: string;
  endtime?: string;
  created_time?: string;
  ground_names?: string;
  users?: ClubPerson[];
  max_number?: Code;
  content?: string;
  /** The signed-in manager takes part. */
  users_has_joined?: Code;
  activity_rank?: ChallengeResult[];
  /** The order of its grounds; `fee` in fen. */
  bill?: { bill_id?: Code; starttime?: string; endtime?: string; fee?: Code } | null;
}

/** What the servers may ask for before they do something: a recharge, or the payment of `params`. Fees are fen. */
export interface PaymentDemand {
  action?: 'recharge' | 'pay';
  fee?: Code;
  params?: Record<string, unknown> & { real_cost?: Code };
}

export interface NewActivity {
  /** "YYYY-MM-DD", the times with their seconds. */
  date: string;
  starttime: string;
  endtime: string;
  /** Separated by commas. */
  ground_ids: string;
  activity_type: number;
  max_number: Code;
  success_deadline: string;
  success_min_number: Code;
  pay_rule: number;
  /** 0 for a game. */
  prize_rule: number;
  /** 1 yes, 2 no, 0 not answered. */
  is_join: number;
  content: string;
  activity_sub_type: number;
}

export interface ActivityAlert {
  title?: string;
  /** "{{args}}" stands for the fee. */
  content?: string;
  /** Fen. */
  fee?: Code | null;
  activity_id?: Code;
}

/** A challenge whose score the manager is to report. */
export interface ScoreRequest extends ClubPerson {
  activity_id?: Code;
  created_time?: string;
  starttime?: string;
  endtime?: string;
  ground_names?: string;
  total_rounds?: Code;
  /** What the others say that they have won. */
  reported_rounds?: Code;
}

/** What the servers keep for the manager until the club is opened. */
export interface ActivityDialogEntry {
  activity_fail?: ActivityAlert | null;
  activity_pay?: ActivityAlert | null;
  score?: ScoreRequest | null;
}

export interface RankingEntry extends ClubPerson {
  /** 1 for a man. */
  sex?: Code;
  score?: Code;
}

/** By place; the price is yuan as it was typed. */
export interface PrizeItem {
  item_name: string;
  item_price: string;
}
