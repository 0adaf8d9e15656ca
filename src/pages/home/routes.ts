import { page } from '@/components/screen/page';
import type { HomeParams } from './HomePage';

/** Options of the screens that the app opens itself at startup. Links and typed URLs can't open them. */
const startupOptions = { step: true, stores: 'home' } as const;

export const homeRoutes = {
  HomeTab: page<HomeParams>(() => import('./HomeTabPage'), null, { ...startupOptions, label: '首页' }),
  SwitchRole: page(() => import('./SwitchRolePage'), null, startupOptions),
};
