import { lazy } from 'kovan-state/lazy';
import type { RouteMap } from 'kovan-state/routes';
import { createNavigationBlack } from '@/components/header';

export const billRoutes: RouteMap = {
  BlockVipPick: {
    screen: lazy(() => import('./BlockVipPickPage')),
    navigationOptions: createNavigationBlack({ title: '选择会员卡' }),
    label: '选择会员卡',
  },
};
