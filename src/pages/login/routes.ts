import type { RouteMap } from 'kovan-state/routes';
import { lazy } from 'react';

export const loginRoutes: RouteMap = {
  Login: {
    screen: lazy(() => import('./LoginPage')),
    navigationOptions: { header: null, gesturesEnabled: false },
    label: '登录',
    public: true,
  },
};
