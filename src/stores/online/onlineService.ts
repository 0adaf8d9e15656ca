import { fields, get, post } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';

/** How far a step has come: 0 not done, 1 set up, 2 there is nothing to set up. */
export interface ProgressEntry {
  code: string;
  status: number | string;
}

const doneAt = (venueId?: number) => ({ ...ofVenue(venueId), status: 1 });

/** What an approved venue does before it takes bookings. */
export const onlineService = {
  getProgress: get('stadium-online-progress/info', (venueId?: number) => ({
    ...ofVenue(venueId),
    retryTime: 3,
  })).gives<ProgressEntry[] | null>(),
  postStatus: post(
    'stadium-online-progress/update-status',
    fields<{ stadium_id: number; code: string; status: number }>,
  ),
  postSigned: post('stadium-online-progress/stadium-signing-status', doneAt),
  postPreviewed: post('stadium-online-progress/stadium-preview-status', doneAt),
  postOrderOnline: post('stadium/order-online', ofVenue),
  /** The manager confirms what the platform shows of the venue. */
  postSureInfo: post('stadium/sure-info', ofVenue),
  postAIOnline: post('stadium/ai-online', ofVenue),
};
