import { headerPart, page } from '@/components/screen/page';

const GroupName = headerPart(() => import('./GroupName'));

const friends = { key: 'stadium-friendship', label: '首页 - 模板分享', light: true };

export const chatRoutes = {
  Chat: page(() => import('./ChatPage'), '球友集合', {
    ...friends,
    unkept: 'chatParams',
    header: { headerTitle: <GroupName /> },
  }),
  InvitePage: page(() => import('./InvitePage'), '添加球友', { ...friends, step: true }),
};
