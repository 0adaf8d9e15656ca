import { rootStore } from 'kovan-state/rootStore';
import { ManageStadiumStore } from './manageStadium';
import { StadiumCUserStore } from './stadiumCUser';

/** The venue's people whom the home does without. */
export function registerPeopleUpkeepStores() {
  rootStore.addStore('stadiumCUser', new StadiumCUserStore());
  rootStore.addStore('manageStadium', new ManageStadiumStore());
}
