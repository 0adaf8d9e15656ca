import { page } from '@/components/screen/page';

/** Screens for getting an approved venue ready to take bookings. */
export const onlineRoutes = {
  StadiumProgress: page(() => import('./ChecklistPage'), '场馆上线', { guard: true }),
};
