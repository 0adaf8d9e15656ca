import { rootStore } from 'kovan-state/rootStore';
import { registerDateStores } from '@/stores/booking/dates';
import { InitStore } from '@/stores/core/init';
import { registerCommonStores } from '@/stores/core/work';
import { registerHomeStores } from '@/stores/home';
import { UmengPushStore } from '@/stores/messages/push/umengPush';
import { registerPeopleStores } from '@/stores/people';
import { StadiumAIProjectStore } from '@/stores/upgrade/stadiumAIProject';
import { registerVenueStores } from '@/stores/venue';

export { workRoutes } from './workRoutes';

/** What the way from the sign-in to the home needs, and the home itself. Everybody waits for these. */
export function registerFirstStores() {
  registerCommonStores();
  rootStore.addStore('init', new InitStore());
  registerDateStores();
  registerHomeStores();
  rootStore.addStore('umengPush', new UmengPushStore());
  registerPeopleStores();
  registerVenueStores();
  rootStore.addStore('stadiumAIProject', new StadiumAIProjectStore());
}
