import { page } from '@/components/screen/page';
import type { HomeParams } from './HomePage';

/** The app opens these screens itself at startup. A URL that names one has no effect. */
const first = { step: true, stores: 'home' } as const;

export const homeRoutes = {
  HomeTab: page<HomeParams>(() => import('./HomeTabPage'), null, { ...first, label: '首页' }),
  SwitchRole: page(() => import('./SwitchRolePage'), null, first),
};
