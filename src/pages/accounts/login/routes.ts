import { page } from '@/components/page';
import { leaveIntro } from './leaveIntro';

export const loginRoutes = {
  LoginApply: page(() => import('./ApplyLoginPage'), '演示场馆登录'),
  LoginWithDemoFetchInviteCode: page(() => import('./InvitePage'), '获取演示场馆登录邀请码'),
  LoginContactCustomService: page(() => import('./InvitePage'), '获取邀请码'),
  PlatformIntro: page(() => import('./PlatformIntroPage'), '平台介绍', { header: { onBack: leaveIntro } }),
};
