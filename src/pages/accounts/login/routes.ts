import { page } from '@/components/screen/page';
import { leaveIntro } from './leaveIntro';

export const loginRoutes = {
  LoginApply: page(() => import('./ApplyLoginPage'), '演示场馆登录'),
  LoginWithDemoFetchInviteCode: page(() => import('./InvitePage'), '获取演示场馆登录邀请码'),
  LoginContactCustomService: page(() => import('./InvitePage'), '获取邀请码'),
  BindMobile: page(() => import('./BindMobilePage'), '绑定手机号', { public: true }),
  ForgetPassword: page(() => import('./ForgetPasswordPage'), '找回密码', { public: true }),
  PlatformIntro: page(() => import('./PlatformIntroPage'), '平台介绍', { header: { onBack: leaveIntro } }),
};
