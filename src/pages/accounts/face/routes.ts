import { page } from '@/components/screen/page';

const title = '刷脸验证';

/** Screens for the face photo that the door of an AI venue uses to recognise the signed-in user. */
export const faceRoutes = {
  FaceTip: page(() => import('./FaceTipPage'), title, { label: undefined }),
  FaceTake: page(() => import('./FaceTakePage'), title, { label: undefined, header: { header: null } }),
  // For users who are about to book.
  StadiumFaceTip: page(() => import('./BookingFaceTipPage'), title, { label: undefined }),
  StadiumFaceTake: page(() => import('./BookingFaceTakePage'), title, {
    label: undefined,
    header: { header: null },
  }),
};
