import { rootStore } from 'kovan-state/rootStore';
import { BlockListStore } from './blockList';
import { CartStore } from './cart';

export function registerBookingStores() {
  rootStore.addMulti({
    cart: new CartStore(),
    stadiumBookingWhole: new BlockListStore(),
  });
}
