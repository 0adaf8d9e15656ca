import { post } from 'kovan-util/service';

const ofVenue = (stadium_id: number) => ({ stadium_id });

export const walkthroughService = {
  /** The campaign for the players whom a new venue brings along is over. */
  postEndTessaro: post('stadium/end-tessaro', ofVenue),
  /** So is one that the platform has started. */
  postCloseSpecialOperation: post('stadium-special-operation/close', ofVenue),
};
