import { rootStore } from 'kovan-state/rootStore';
import { StadiumCUserStore } from './stadiumCUser';

/** The venue's people whom the home does without. */
export function registerPeopleUpkeepStores() {
  rootStore.addStore('stadiumCUser', new StadiumCUserStore());
}
