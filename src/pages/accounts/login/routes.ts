import { lazy } from 'kovan-state/lazy';
import type { RouteMap } from 'kovan-state/routes';
import { createNavigationBlack } from '@/components/header';
import LoginPage from './LoginPage';
import { leaveIntro } from './leaveIntro';

const invite = (title: string) => ({
  screen: lazy(() => import('./InvitePage')),
  navigationOptions: createNavigationBlack({ title }),
});

export const loginRoutes: RouteMap = {
  Login: {
    // Part of the first bundle: whoever isn't signed in waits for nothing else.
    screen: LoginPage,
    navigationOptions: { header: null, gesturesEnabled: false },
    label: '登录',
    public: true,
  },
  WechatLoginBind: {
    screen: lazy(() => import('./WechatBindPage')),
    navigationOptions: { header: null },
    public: true,
  },
  LoginApply: {
    screen: lazy(() => import('./ApplyLoginPage')),
    navigationOptions: createNavigationBlack({ title: '演示场馆登录' }),
  },
  LoginWithDemoFetchInviteCode: invite('获取演示场馆登录邀请码'),
  LoginContactCustomService: invite('获取邀请码'),
  PlatformIntro: {
    screen: lazy(() => import('./PlatformIntroPage')),
    navigationOptions: createNavigationBlack({ title: '平台介绍', onBack: leaveIntro }),
  },
};
