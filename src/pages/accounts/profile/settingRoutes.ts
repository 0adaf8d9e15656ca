import { lazy } from 'kovan-state/lazy';
import type { RouteMap } from 'kovan-state/routes';
import { createNavigationBlack } from '@/components/header';

export const settingRoutes: RouteMap = {
  UpdatePassword: {
    screen: lazy(() => import('./UpdatePasswordPage')),
    navigationOptions: createNavigationBlack({ title: '修改密码' }),
  },
};
