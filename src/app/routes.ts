import { lazy } from 'kovan-state/lazy';
import type { RouteMap } from 'kovan-state/routes';
import { billRoutes } from '@/pages/bill/routes';
import { billCheckInRoutes } from '@/pages/bill-check-in/routes';
import { globalRoutes } from '@/pages/entry/routes';
import { feedbackRoutes } from '@/pages/feedback/routes';
import { handBookingRoutes } from '@/pages/home/booking/routes';
import { homeRoutes } from '@/pages/home/routes';
import { loginRoutes } from '@/pages/login/routes';
import { mobileChangeRoutes } from '@/pages/mobile-change/routes';
import { settingRoutes } from '@/pages/setting/routes';
import { groundSituationRoutes } from '@/pages/stadium-ground-situation/routes';
import { userRoutes } from '@/pages/user/routes';
import { webRoutes } from '@/pages/web/routes';
import { BootIndex } from './BootIndex';

const bootRoutes: RouteMap = {
  BootIndex: { screen: BootIndex, navigationOptions: { headerShown: false }, public: true },
};

/** The maps of all areas in one table; a later map replaces an earlier entry of the same name. */
export const routes: RouteMap = {
  ...bootRoutes,
  ...loginRoutes,
  ...mobileChangeRoutes,
  ...homeRoutes,
  ...handBookingRoutes,
  ...billRoutes,
  ...billCheckInRoutes,
  ...groundSituationRoutes,
  ...webRoutes,
  ...settingRoutes,
  ...feedbackRoutes,
  ...userRoutes,
  ...globalRoutes,
};

if (__DEV__) routes.Kit = { screen: lazy(() => import('@/pages/dev/KitPage')), public: true };
