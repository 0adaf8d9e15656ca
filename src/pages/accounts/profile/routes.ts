import { lazy } from 'kovan-state/lazy';
import type { RouteMap } from 'kovan-state/routes';
import { createNavigationBlack } from '@/components/header';

export const userRoutes: RouteMap = {
  UserProfile: {
    screen: lazy(() => import('./UserProfilePage')),
    navigationOptions: createNavigationBlack({ title: '用户信息' }),
    label: '用户信息',
  },
};
