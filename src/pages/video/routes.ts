import { page } from '@/components/screen/page';

/** They only work with what a screen hands them, so no link opens them. */
const step = true;

export const videoRoutes = {
  VideoPage: page(() => import('./VideoPage'), null, { step }),
  VideoRecordPage: page(() => import('./VideoRecordPage'), null, { step }),
  VideoReplayPage: page(() => import('./VideoReplayPage'), null, { step }),
};
