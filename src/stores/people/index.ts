import { rootStore } from 'kovan-state/rootStore';
import { StadiumManagerStore } from './stadiumManager';
import { StadiumManagerBankStore } from './stadiumManagerBank';
import { StadiumUserStore } from './stadiumUser';
import { SubAccountStore } from './subAccount';
import { withDialogs } from './subAccountDialogs';

/** Registers the stores about managers and staff, which the home screen needs. */
export function registerPeopleStores() {
  rootStore.addStore('subAccount', withDialogs(new SubAccountStore()));
  rootStore.addStore('stadiumUser', new StadiumUserStore());
  rootStore.addStore('stadiumManager', new StadiumManagerStore());
  rootStore.addStore('stadiumManagerBank', new StadiumManagerBankStore());
}
