import { page } from '@/components/screen/page';

/** Nothing lies beneath these to which a swipe could return. */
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
