import type { RouteMap } from 'kovan-state/routes';
import { lazy } from 'react';

export const billCheckInRoutes: RouteMap = {
  BillCheckIn: {
    screen: lazy(() => import('./BillCheckInPage')),
    label: '确认下单',
    guard: true,
    key: '',
  },
};
