import { page } from '@/components/screen/page';
import type { VideoPageParams, VideoReplayParams } from './params';

/** They only work with what a screen hands them, so no link opens them. */
const step = true;

export const videoRoutes = {
  VideoPage: page<VideoPageParams>(() => import('./VideoPage'), null, { step }),
  VideoRecordPage: page<Pick<VideoReplayParams, 'renderBottomView' | 'onConfirmVideo'>>(
    () => import('./VideoRecordPage'),
    null,
    { step },
  ),
  VideoReplayPage: page<VideoReplayParams>(() => import('./VideoReplayPage'), null, { step }),
};
