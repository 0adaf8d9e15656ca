import { screen } from '@/components/screen/page';
import { signInRoutes } from '@/pages/accounts/login/signInRoutes';
import { webRoutes } from '@/pages/core/web/routes';
import { BootIndex } from './BootIndex';

/**
 * Routes that open before the home screen's stores have loaded. Every entry adds to the size of the first
 * bundle.
 */
export const startRoutes = {
  BootIndex: screen(BootIndex, null, { public: true, stores: 'none', step: true }),
  ...signInRoutes,
  ...webRoutes,
};
