import { lazy } from 'kovan-state/lazy';
import type { RouteMap } from 'kovan-state/routes';

export const billCheckInRoutes: RouteMap = {
  BillCheckIn: {
    screen: lazy(() => import('./BillCheckInPage')),
    label: '确认下单',
    guard: true,
    key: '',
  },
};
