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

/**
 * Registers the stores needed from sign-in to the home screen, and by the home screen itself. Every user
 * waits for them to load.
 */
export function registerHomeStageStores() {
  registerCommonStores();
  rootStore.addStore('init', new InitStore());
  registerDateStores();
  registerHomeStores();
  rootStore.addStore('umengPush', new UmengPushStore());
  registerPeopleStores();
  registerVenueStores();
  rootStore.addStore('stadiumAIProject', new StadiumAIProjectStore());
}
