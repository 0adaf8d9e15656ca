import { page } from '@/components/screen/page';

/** What an approved venue sets up before it takes bookings. */
export const onlineRoutes = {
  StadiumProgress: page(() => import('./ChecklistPage'), '场馆上线', { guard: true }),
};
