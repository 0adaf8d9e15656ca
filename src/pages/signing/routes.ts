import { page } from '@/components/screen/page';
import type { AgreeParams } from './VideoAgreePage';

/** Links can't open these pages, because another screen has to start the signing first. */
const step = true;

/** Routes for signing an agreement on video. */
export const videoSignRoutes = {
  VideoSignPage: page(() => import('./VideoSignPage'), '视频签约', { step, label: undefined }),
  VideoConfirmPage: page(() => import('./VideoConfirmPage'), '视频签约', { step, label: undefined }),
  JoinApplyVideoAISign: page(() => import('./AIVenueSignPage'), '视频签约', { step, label: undefined }),
  VideoAgreePage: page<AgreeParams>(() => import('./VideoAgreePage'), 'Kovan运动平台协议', {
    step,
    label: undefined,
    header: { fixedTitle: true, gesturesEnabled: false },
  }),
};
