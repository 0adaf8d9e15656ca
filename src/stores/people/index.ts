import { rootStore } from 'kovan-state/rootStore';
import { StadiumManagerStore } from './stadiumManager';
import { StadiumManagerBankStore } from './stadiumManagerBank';
import { StadiumUserStore } from './stadiumUser';

/** The people of the venue. */
export function registerPeopleStores() {
  rootStore.addStore('stadiumUser', new StadiumUserStore());
  rootStore.addStore('stadiumManager', new StadiumManagerStore());
  rootStore.addStore('stadiumManagerBank', new StadiumManagerBankStore());
}
