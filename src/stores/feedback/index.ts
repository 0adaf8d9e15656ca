import { rootStore } from 'kovan-state/rootStore';
import { FeedbackStore } from './feedback';
import { FeedbackDetailStore } from './feedbackDetail';

/** Registers the stores for managers' feedback to the platform and players' feedback to the venue. */
export function registerFeedbackStores() {
  rootStore.addMulti({
    feedback: new FeedbackStore(),
    feedbackDetail: new FeedbackDetailStore(),
  });
}
