import { MARKETING, SYS_TYPE } from 'kovan-util/constants';
import { get } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';

export interface SystemNotice {
  /** The route that the notice leads to, or "settle". */
  key: string;
  title: string;
  content: string;
  /** The button's. */
  text?: string;
}

export interface Announcement {
  title?: string;
  /** A web page; an announcement without one may lead to a screen that `content` names. */
  linkurl?: string;
  content?: string;
  [more: string]: unknown;
}

/** What the platform tells a venue on its home screens. */
export const homeNoticeService = {
  /** The latest announcement to everybody. */
  getLatestSysMessageNotification: get('user/announcement', (more: { stadium_id?: number } = {}) => ({
    ...more,
    page: 1,
    page_size: 1,
    msg_types: [SYS_TYPE, MARKETING],
    sub_type: [],
    retryTime: 3,
  })).gives<Announcement | null>(),
  getHomeAnnouncement: get('announcement/list', ofVenue).gives<Announcement[] | null>(),
  /** What the manager has to see to, by home tab. */
  getHomeSystemCheck: get('announcement/system-check', ofVenue).gives<SystemNotice[] | null>(),
  getStadiumClubMessageUnreads: get('club/unread-message-count', ofVenue).gives<{
    count?: number | string;
  } | null>(),
};
