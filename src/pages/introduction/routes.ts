import { page } from '@/components/screen/page';
import type { IntroParams } from './IntroIndexPage';

/** The introduction to the platform. It isn't in any menu and can only be opened by a link. */
export const introductionRoutes = {
  IntroIndexPage: page<IntroParams>(() => import('./IntroIndexPage'), null, {
    label: '平台介绍',
    address: ['isRecognizationStadium', 'disabledActionLog', 'hideApplyBtn'],
  }),
};
