import { fields, get } from 'kovan-util/service';

/** A row of the message centre's first screen: one kind of notice, with its newest. */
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
  /** What it is about, as JSON text or a record. Each kind has its own fields. */
  extra?: unknown;
  /** `code` of the parameters names the detail that there is to see. */
  click?: { params?: Record<string, unknown> | null } | null;
}

export const page_size = 10;

export const noticeService = {
  getCategories: get('notification/list-v2', { page: 1, page_size, stadium_id: 0 }).gives<NoticeCategory[]>(),
  getNotices: get('notification/list-v2', { page: 1, page_size, list_type: 0, stadium_id: 0 }).gives<
    NoticeRecord[]
  >(),
  /** Has a report drawn, of whatever its notice says; answers the picture's path on the data host. */
  getPoster: get('notification/detail', fields<object>).gives<string | null>(),
};
