import { page } from '@/components/screen/page';

/** What the platform is. No menu leads here, links do. */
export const introductionRoutes = {
  IntroIndexPage: page(() => import('./IntroIndexPage'), null, { label: '平台介绍' }),
};
