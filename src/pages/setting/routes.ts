import type { RouteMap } from 'kovan-state/routes';
import { lazy } from 'react';
import { createNavigationBlack } from '@/app/header';

export const settingRoutes: RouteMap = {
  UpdatePassword: {
    screen: lazy(() => import('./UpdatePasswordPage')),
    navigationOptions: createNavigationBlack({ title: '修改密码' }),
  },
};
