import { page } from '@/components/screen/page';

const list = { guard: true, label: '消息 - 列表' };

/** Without it they are the current one's. A link gives a text. */
interface OfVenue {
  stadiumId?: number | string;
}

export const noticeRoutes = {
  NoticeMessage: page<OfVenue>(() => import('./CategoriesPage'), '消息', {
    ...list,
    address: ['stadiumId'],
  }),
  NoticeMessageList: page<OfVenue & { list_type: number | string }>(() => import('./NoticesPage'), '', {
    ...list,
    address: ['list_type', 'stadiumId'],
  }),
  NoticeMessageDetail: page<{ report?: object | null }>(() => import('./PosterPage'), '系统消息', {
    guard: true,
    step: true,
    label: '消息详情',
  }),
};
