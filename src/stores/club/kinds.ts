/**
 * Types of activities: games and challenges. The club service sends all codes in this file as numbers or as
 * strings.
 */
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

/** Who pays for the courts: everybody an equal share, the organiser half, or the organiser everything. */
export const ACTIVITY_PAY_RULES = { AA: 1, AB: 2, A: 3 };
/** What the players of a challenge compete for. */
export const ACTIVITY_PRIZE_RULES = { PAY_GROUND_FEE: 1, OTHER: 2 };
/** Types of play. The first two are for games, the others for challenges. */
export const ACTIVITY_SUB_TYPE = { COMMON: 1, COMPETE: 2, SINGLE: 3, DOUBLE: 4 };
