import { page } from '@/components/screen/page';
import type { HomeParams } from './HomePage';

/** The start-up finds these by itself; an address that names one asks for nothing. */
const first = { step: true, stores: 'home' } as const;

export const homeRoutes = {
  HomeTab: page<HomeParams>(() => import('./HomeTabPage'), null, { ...first, label: '首页' }),
  SwitchRole: page(() => import('./SwitchRolePage'), null, first),
};
