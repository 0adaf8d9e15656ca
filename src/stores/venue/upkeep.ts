import { rootStore } from 'kovan-state/rootStore';
import { AreaStore } from 'kovan-state/stores/area';
import { BankStore } from './bank';
import { ShareStore } from './share';
import { StadiumSearchStore } from './stadiumSearch';

/** What belongs to a venue and the home does without. */
export function registerVenueUpkeepStores() {
  rootStore.addMulti({
    stadiumSearch: new StadiumSearchStore(),
    area: new AreaStore(),
    bank: new BankStore(),
    share: new ShareStore(),
  });
}
