import { page } from '@/components/screen/page';

const list = { guard: true, label: '消息 - 列表' };

/**
 * Without `stadiumId`, the screens show the notices of the current venue. A link passes the id as a string.
 */
interface VenueParams {
  stadiumId?: number | string;
}

export const noticeRoutes = {
  NoticeMessage: page<VenueParams>(() => import('./CategoriesPage'), '消息', {
    ...list,
    address: ['stadiumId'],
  }),
  NoticeMessageList: page<VenueParams & { list_type: number | string }>(() => import('./NoticesPage'), '', {
    ...list,
    address: ['list_type', 'stadiumId'],
  }),
  NoticeMessageDetail: page<{ report?: object | null }>(() => import('./PosterPage'), '系统消息', {
    guard: true,
    step: true,
    label: '消息详情',
  }),
};
