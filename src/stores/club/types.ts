/** A number from the club service, which often sends it as a string. */
type Code = number | string;

/** A page of rows: the rows alone, or a record that has them in `data`. */
export type Page<Row> = Row[] | { data?: Row[] | null } | null;

/**
 * A person in any of a club's records. Each type of record has the name in a different field: use `nameOf`.
 */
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
  /** Number of activities that the member has started; `participants` counts those that they have joined. */
  initiator?: Code;
  participants?: Code;
}

/** A player who can be invited. The rows are grouped by `pinyin_index`, the initial of the name. */
export interface InviteCandidate extends ClubPerson {
  mobile?: string;
  pinyin_index?: string;
}

/** A club in the venue's list. */
export interface ClubRow {
  id: Code;
  club_name?: string;
  member_count?: Code;
  /**
   * Number of activities that are open to join. `yueqiu_count` counts the games among them, `tiaozhan_count`
   * the challenges.
   */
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
  /** 1 for the venue's default club, to which its players belong from the start. */
  is_default?: Code;
  /** 1 while only the manager may talk. */
  is_forbid_talking?: Code;
  member_count?: Code;
  /** The first members, not all of them. */
  members?: ClubMember[];
  /** Id of the club's conversation in the messaging service. */
  session_id?: string;
  stadium_manager_id?: Code;
  manager_id?: Code;
  activity_bulletin?: Bulletin | null;
}

/** A message in a club's message box. */
export interface BoxMessage {
  content?: string;
  created_time?: string;
}

/** The number of rounds that a player has won in a challenge. */
export interface ChallengeResult extends ClubPerson {
  rounds?: Code;
}

/**
 * A game or a challenge. The activity's card reads the type of play from `play_type`, its page from
 * `activity_sub_type`.
 */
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
  /** 1 if the signed-in manager takes part. */
  users_has_joined?: Code;
  activity_rank?: ChallengeResult[];
  /** The order for the activity's courts; `fee` is in fen. */
  bill?: { bill_id?: Code; starttime?: string; endtime?: string; fee?: Code } | null;
}

/**
 * A payment that the servers may demand before they carry out a request: a top-up, or the payment of the
 * order in `params`. Fees are in fen.
 */
export interface PaymentDemand {
  action?: 'recharge' | 'pay';
  fee?: Code;
  params?: Record<string, unknown> & { real_cost?: Code };
}

export interface NewActivity {
  /** "YYYY-MM-DD". The start and end times are "YYYY-MM-DD HH:mm:ss". */
  date: string;
  starttime: string;
  endtime: string;
  /** Ids of the courts, separated by commas. */
  ground_ids: string;
  activity_type: number;
  max_number: Code;
  success_deadline: string;
  success_min_number: Code;
  pay_rule: number;
  /** One of `ACTIVITY_PRIZE_RULES`, or 0 for a game, which has no prize. */
  prize_rule: number;
  /** Whether the manager takes part: 1 yes, 2 no, 0 not answered. */
  is_join: number;
  content: string;
  activity_sub_type: number;
}

export interface ActivityAlert {
  title?: string;
  /** "{{args}}" is replaced by the fee. */
  content?: string;
  /** In fen. */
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
  /** Number of rounds that the other players say they have won. */
  reported_rounds?: Code;
}

/** Notices and score requests that the servers keep until the manager opens the club. */
export interface ActivityDialogEntry {
  activity_fail?: ActivityAlert | null;
  activity_pay?: ActivityAlert | null;
  score?: ScoreRequest | null;
}

export interface RankingEntry extends ClubPerson {
  /** 1: male, otherwise female. */
  sex?: Code;
  score?: Code;
}

/** The prize for a place in the ranking. The price is in yuan, as typed. */
export interface PrizeItem {
  item_name: string;
  item_price: string;
}
