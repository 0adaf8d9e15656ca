import { page } from '@/components/screen/page';
import type { VideoPageParams, VideoReplayParams } from './params';

/** The pages need parameters from the screen that opens them, so no link can open them. */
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
