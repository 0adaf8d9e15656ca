import { lazy } from 'kovan-state/lazy';
import type { RouteMap } from 'kovan-state/routes';
import { comingRoute } from 'kovan-state/stores/nav';

export const globalRoutes: RouteMap = {
  ServiceUnavailablePage: {
    screen: lazy(() => import('./ServiceUnavailablePage')),
    navigationOptions: { header: null, gesturesEnabled: false },
    label: '系统维护',
  },
  [comingRoute]: {
    screen: lazy(() => import('./ComingPage')),
    navigationOptions: { header: null, gesturesEnabled: false },
  },
};
