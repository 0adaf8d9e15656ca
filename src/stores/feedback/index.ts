import { rootStore } from 'kovan-state/rootStore';
import { FeedbackStore } from './feedback';
import { FeedbackDetailStore } from './feedbackDetail';

/**
 * Registers the stores for feedback: from managers to the company that runs the platform, and from players to
 * the venue.
 */
export function registerFeedbackStores() {
  rootStore.addMulti({
    feedback: new FeedbackStore(),
    feedbackDetail: new FeedbackDetailStore(),
  });
}
