import { page } from '@/components/screen/page';

/**
 * Route options of screens that show a notice. By default, the manager can't swipe back from them, because
 * there may be no screen below.
 */
const notice = { step: true, stores: 'home', header: { gesturesEnabled: false } } as const;

export const globalRoutes = {
  ServiceUnavailablePage: page<{ data: { title?: string; content?: string }; canBack: boolean }>(
    () => import('./ServiceUnavailablePage'),
    null,
    {
      ...notice,
      label: '系统维护',
    },
  ),
};
