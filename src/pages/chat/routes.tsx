import { headerPart, page } from '@/components/screen/page';

import type { ChatParams } from './ChatPage';

const GroupName = headerPart(() => import('./GroupName'));

const friends = { key: 'stadium-friendship', label: '首页 - 模板分享', light: true };

export const chatRoutes = {
  Chat: page<ChatParams>(() => import('./ChatPage'), '球友集合', {
    ...friends,
    unkept: 'chatParams',
    header: { headerTitle: <GroupName /> },
  }),
  InvitePage: page(() => import('./InvitePage'), '添加球友', { ...friends, step: true }),
};
