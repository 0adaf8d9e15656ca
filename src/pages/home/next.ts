import { lazy } from 'kovan-state/lazy';
import { handled } from 'kovan-util/failure';

export const HandBooking = lazy(() => import('@/pages/booking/hand/HandBookingPage'));
export const Situation = lazy(() => import('@/pages/booking/courts/SituationPage'));

/** The two screens that managers open most are there before the tap. What fails now is asked for again then. */
export function loadNext() {
  for (const { load } of [HandBooking, Situation]) handled(load());
}
