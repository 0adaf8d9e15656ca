import { get, post, typedParams } from 'kovan-util/service';
import { venueParams } from '../venueParams';

/** Status of a step on the checklist for going online. 0: not done; 1: set up; 2: nothing to set up. */
export interface ProgressEntry {
  code: string;
  status: number | string;
}

const doneParams = (venueId?: number) => ({ ...venueParams(venueId), status: 1 });

/** Requests for the steps from a venue's approval until it goes online. */
export const onlineService = {
  getProgress: get('stadium-online-progress/info', (venueId?: number) => ({
    ...venueParams(venueId),
    retryTime: 3,
  })).returns<ProgressEntry[] | null>(),
  postStatus: post(
    'stadium-online-progress/update-status',
    typedParams<{ stadium_id: number; code: string; status: number }>,
  ),
  postSigned: post('stadium-online-progress/stadium-signing-status', doneParams),
  postPreviewed: post('stadium-online-progress/stadium-preview-status', doneParams),
  postOrderOnline: post('stadium/order-online', venueParams),
  /** Saves the manager's confirmation that the platform shows the right information about the venue. */
  postSureInfo: post('stadium/sure-info', venueParams),
  postAIOnline: post('stadium/ai-online', venueParams),
};
