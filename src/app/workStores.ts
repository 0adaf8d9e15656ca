import { rootStore } from 'kovan-state/rootStore';
import { registerUpkeepStores } from '@/stores/accounts/upkeep';
import { registerDateStores } from '@/stores/booking';
import { InitStore } from '@/stores/core/init';
import { registerHomeStores } from '@/stores/home';
import { registerBillStores } from '@/stores/orders';
import { registerPayStores } from '@/stores/payments';
import { registerPeopleStores } from '@/stores/people';
import { registerVenueStores } from '@/stores/venue';

/** What the work with a venue needs. */
export function registerWorkStores() {
  rootStore.addStore('init', new InitStore());
  registerBillStores();
  registerDateStores();
  registerHomeStores();
  registerPeopleStores();
  registerPayStores();
  registerVenueStores();
  registerUpkeepStores();
}
