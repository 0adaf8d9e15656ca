export const residence = 'stadium_residence_agreement';
export const investment = 'stadium_investment_agreement';
export const cooperation = 'stadium_ai_cooperation_agreement';

/** Agreements that are signed on video. All others are accepted together, with one tap. */
export const VIDEO_SIGNED_AGREEMENT_CODES = [residence, investment];
