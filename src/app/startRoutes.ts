import { screen } from '@/components/screen/page';
import { signInRoutes } from '@/pages/accounts/login/signInRoutes';
import { webRoutes } from '@/pages/core/web/routes';
import { BootIndex } from './BootIndex';

/** What opens before any store of the work has come. Every line here weighs on the first bundle. */
export const startRoutes = {
  BootIndex: screen(BootIndex, null, { public: true, stores: 'none', step: true }),
  ...signInRoutes,
  ...webRoutes,
};
