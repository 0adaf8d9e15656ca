import { page } from '@/components/screen/page';

const title = '刷脸验证';

/** The photo by which the door of an AI venue knows who is signed in. */
export const faceRoutes = {
  FaceTip: page(() => import('./FaceTipPage'), title, { label: undefined }),
  FaceTake: page(() => import('./FaceTakePage'), title, { label: undefined, header: { header: null } }),
  // For whoever is about to book
  StadiumFaceTip: page(() => import('./BookingFaceTipPage'), title, { label: undefined }),
  StadiumFaceTake: page(() => import('./BookingFaceTakePage'), title, {
    label: undefined,
    header: { header: null },
  }),
};
