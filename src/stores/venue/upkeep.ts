import { rootStore } from 'kovan-state/rootStore';
import { AreaStore } from 'kovan-state/stores/area';
import { BankStore } from './bank';
import { ShareStore } from './share';
import { StadiumSearchStore } from './stadiumSearch';

/** Registers the stores about a venue that the home screen doesn't need. */
export function registerVenueUpkeepStores() {
  rootStore.addMulti({
    stadiumSearch: new StadiumSearchStore(),
    area: new AreaStore(),
    bank: new BankStore(),
    share: new ShareStore(),
  });
}
