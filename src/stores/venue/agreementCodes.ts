export const residence = 'stadium_residence_agreement';
export const investment = 'stadium_investment_agreement';
export const cooperation = 'stadium_ai_cooperation_agreement';

/** All other agreements are agreed to with one answer. */
export const VIDEO_SIGNED_AGREEMENT_CODES = [residence, investment];
