import { page } from '@/components/screen/page';

const list = { guard: true, label: '消息 - 列表' };

export const noticeRoutes = {
  NoticeMessage: page<{ stadiumId?: number }>(() => import('./CategoriesPage'), '消息', list),
  NoticeMessageList: page<{ list_type: number | string }>(() => import('./NoticesPage'), '', {
    ...list,
    address: ['list_type'],
  }),
  NoticeMessageDetail: page<{ report?: object | null }>(() => import('./PosterPage'), '系统消息', {
    guard: true,
    step: true,
    label: '消息详情',
  }),
};
