import type { RouteMap } from 'kovan-state/routes';
import { lazy } from 'react';
import { createNavigationBlack } from '@/app/header';

export const loginRoutes: RouteMap = {
  Login: {
    screen: lazy(() => import('./LoginPage')),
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
};
