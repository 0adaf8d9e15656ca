import { get, typedParams } from 'kovan-util/service';

/** A row on the first screen of the message centre: a category of notices, with its latest notice. */
export interface NoticeCategory {
  id: number;
  list_type: number | string;
  title?: string;
  content?: string;
  created_time?: string;
  has_new?: unknown;
}

export interface NoticeRecord {
  id: number;
  list_type: number | string;
  msg_sub_type?: number | string;
  title?: string;
  content?: string;
  created_time?: string;
  /** Data about the subject of the notice, as an object or JSON. The fields depend on the type of notice. */
  extra?: unknown;
  /**
   * If `params.code` is "report" or "report_ai", the notice opens a report, and `params` contains the
   * report's data.
   */
  click?: { params?: Record<string, unknown> | null } | null;
}

export const page_size = 10;

export const noticeService = {
  getCategories: get('notification/list-v2', { page: 1, page_size, stadium_id: 0 }).returns<
    NoticeCategory[]
  >(),
  getNotices: get('notification/list-v2', { page: 1, page_size, list_type: 0, stadium_id: 0 }).returns<
    NoticeRecord[]
  >(),
  /**
   * Makes the servers draw a report as an image, from the data in its notice. Returns the image's path on the
   * host `urlConstants.DATA`.
   */
  getPoster: get('notification/detail', typedParams<object>).returns<string | null>(),
};
