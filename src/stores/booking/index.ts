import { rootStore } from 'kovan-state/rootStore';
import { BlockListStore } from './blockList';
import { CartStore } from './cart';

/** The making of new orders. */
export function registerBookingStores() {
  rootStore.addMulti({
    cart: new CartStore(),
    stadiumBookingWhole: new BlockListStore(),
  });
}
