import { rootStore } from 'kovan-state/rootStore';
import { FeedbackStore } from './feedback';
import { FeedbackDetailStore } from './feedbackDetail';

/** What a manager tells the platform, and what players tell the venue. */
export function registerFeedbackStores() {
  rootStore.addMulti({
    feedback: new FeedbackStore(),
    feedbackDetail: new FeedbackDetailStore(),
  });
}
