import { MARKETING, SYS_TYPE } from 'kovan-util/constants';
import { get } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';

/** What the platform tells a venue on its home screens. */
export const homeNoticeService = {
  /** The latest announcement to everybody. */
  getLatestSysMessageNotification: get('user/announcement', (more: object = {}) => ({
    ...more,
    page: 1,
    page_size: 1,
    msg_types: [SYS_TYPE, MARKETING],
    sub_type: [],
    retryTime: 3,
  })),
  getHomeAnnouncement: get('announcement/list', ofVenue),
  /** What the manager has to see to, by home tab. */
  getHomeSystemCheck: get('announcement/system-check', ofVenue),
  getStadiumClubMessageUnreads: get('club/unread-message-count', ofVenue),
};
