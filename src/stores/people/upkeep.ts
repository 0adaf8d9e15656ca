import { rootStore } from 'kovan-state/rootStore';
import { ManageStadiumStore } from './manageStadium';
import { StadiumCUserStore } from './stadiumCUser';

/** Registers the stores about players and the venue's management, which the home screen doesn't need. */
export function registerPeopleUpkeepStores() {
  rootStore.addStore('stadiumCUser', new StadiumCUserStore());
  rootStore.addStore('manageStadium', new ManageStadiumStore());
}
