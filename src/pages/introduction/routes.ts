import { page } from '@/components/screen/page';
import type { IntroParams } from './IntroIndexPage';

/** What the platform is. No menu leads here, links do. */
export const introductionRoutes = {
  IntroIndexPage: page<IntroParams>(() => import('./IntroIndexPage'), null, {
    label: '平台介绍',
    address: ['isRecognizationStadium', 'disabledActionLog', 'hideApplyBtn'],
  }),
};
