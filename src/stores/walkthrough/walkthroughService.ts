import { post } from 'kovan-util/service';

const venueParams = (stadium_id: number) => ({ stadium_id });

export const walkthroughService = {
  /** Ends the marketing campaign for the players that a new venue has imported. */
  postEndTessaro: post('stadium/end-tessaro', venueParams),
  /** Ends a campaign that the platform has started for the venue. */
  postCloseSpecialOperation: post('stadium-special-operation/close', venueParams),
};
