import { MARKETING, SYS_TYPE } from 'kovan-util/constants';
import { get } from 'kovan-util/service';
import { venueParams } from '../venueParams';

export interface SystemNotice {
  /** What the notice opens: the route name of a screen, or "settle" for the venue's unsettled statement. */
  key: string;
  title: string;
  content: string;
  /** Label of the notice's button. */
  text?: string;
}

export interface Announcement {
  title?: string;
  /** URL of a web page. Without it, the announcement may open the screen that `content` names. */
  linkurl?: string;
  content?: string;
  [more: string]: unknown;
}

/** Requests for the platform's notices and announcements on the home screens. */
export const homeNoticeService = {
  /** Returns the latest announcement for all users. */
  getLatestSysMessageNotification: get('user/announcement', (more: { stadium_id?: number } = {}) => ({
    ...more,
    page: 1,
    page_size: 1,
    msg_types: [SYS_TYPE, MARKETING],
    sub_type: [],
    retryTime: 3,
  })).returns<Announcement | null>(),
  getHomeAnnouncement: get('announcement/list', venueParams).returns<Announcement[] | null>(),
  /**
   * Returns notices about things that need the manager's attention. Each home tab shows only the one with its
   * own `key`.
   */
  getHomeSystemCheck: get('announcement/system-check', venueParams).returns<SystemNotice[] | null>(),
  getStadiumClubMessageUnreads: get('club/unread-message-count', venueParams).returns<{
    count?: number | string;
  } | null>(),
};
