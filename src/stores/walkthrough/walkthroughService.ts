import { post } from 'kovan-util/service';

const ofVenue = (stadium_id: number) => ({ stadium_id });

export const walkthroughService = {
  /** The manager knows now that the venue is online. */
  postOnlineIsRead: post('stadium/online-is-read', (stadium_id: number) => ({ stadium_id, retryTime: 3 })),
  /** The campaign for the players whom a new venue brings along is over. */
  postEndTessaro: post('stadium/end-tessaro', ofVenue),
  /** So is one that the platform has started. */
  postCloseSpecialOperation: post('stadium-special-operation/close', ofVenue),
};
