import { pageOf } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { venueOf } from '../venue';
import { noticesOf, readNotices } from './notices';

/** Titles of the categories; `list_type` is the 1-based index. */
const titles = ['系统消息', '球友反馈', '订单消息', '财务消息', '商务消息', '营销消息'];

function noticesIn(call: Call) {
  const read = readNotices(call.world);
  return noticesOf(call.world, venueOf(call)).map((notice) => ({
    ...notice,
    isUnread: !read.has(notice.id),
  }));
}

const categories = (call: Call) =>
  titles.flatMap((title, index) => {
    const notices = noticesIn(call).filter(({ list_type }) => list_type === index + 1);
    if (!notices[0]) return [];
    const { id, list_type, content, created_time } = notices[0];
    return {
      id,
      list_type,
      title,
      content,
      created_time,
      has_new: notices.some((one) => one.isUnread) ? 1 : 0,
    };
  });

/** Returns the messages of a category, and marks all of them as read. */
function read(call: Call) {
  const notices = noticesIn(call).filter(({ list_type }) => list_type === Number(call.params.list_type));
  for (const { id } of notices) readNotices(call.world).add(id);
  return notices.map(({ isUnread: _, extra, ...notice }) => ({
    ...notice,
    extra: extra ? JSON.stringify(extra) : '',
  }));
}

export const messageCentre: Routes = {
  'GET notification/status': (call) => noticesIn(call).filter(({ isUnread }) => isUnread).length,
  'GET notification/list-v2': (call) => {
    requireFields(call.params, 'page', 'page_size');
    return pageOf<object>(call.params.list_type ? read(call) : categories(call), call.params);
  },
  'GET notification/detail': (call) => {
    const { code, date } = call.params;
    requireFields(call.params, 'code', 'date');
    if (!['report', 'report_ai'].includes(code)) refuse('报告不存在');
    return `/reports/${venueOf(call).id}/${code}-${date}.png`;
  },
};
