/** Codes of the club service; it sends them as numbers or as their digits. */
export const TYPE_DATE_BALL = 1;
export const TYPE_PK = 2;

export const ACTIVITY_STATUS = {
  CREATED: 1,
  LAUNCH_SUCCESS: 2,
  CANCELED: 3,
  FULLED_MEMBER: 4,
  PLAYING: 5,
  LAUNCH_ENDED: 6,
  CREATE_ORDER: 7,
};

/** Who pays for the grounds: everybody alike, the initiator half of it, the initiator. */
export const ACTIVITY_PAY_RULES = { AA: 1, AB: 2, A: 3 };
/** What a challenge is about. */
export const ACTIVITY_PRIZE_RULES = { PAY_GROUND_FEE: 1, OTHER: 2 };
/** The first two are kinds of games, the others of challenges. */
export const ACTIVITY_SUB_TYPE = { COMMON: 1, COMPETE: 2, SINGLE: 3, DOUBLE: 4 };
