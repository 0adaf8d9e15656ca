import { lazy } from 'kovan-state/lazy';
import type { RouteMap } from 'kovan-state/routes';
import { loginRoutes } from '@/pages/accounts/login/routes';
import { mobileChangeRoutes } from '@/pages/accounts/mobile-change/routes';
import { userRoutes } from '@/pages/accounts/profile/routes';
import { settingRoutes } from '@/pages/accounts/profile/settingRoutes';
import { billCheckInRoutes } from '@/pages/booking/check-in/routes';
import { groundSituationRoutes } from '@/pages/booking/courts/routes';
import { handBookingRoutes } from '@/pages/booking/hand/routes';
import { globalRoutes } from '@/pages/core/routes';
import { webRoutes } from '@/pages/core/web/routes';
import { feedbackRoutes } from '@/pages/feedback/routes';
import { homeRoutes } from '@/pages/home/routes';
import { billRoutes } from '@/pages/members/routes';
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
