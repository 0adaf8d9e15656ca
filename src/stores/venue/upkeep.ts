import { rootStore } from 'kovan-state/rootStore';
import { AreaStore } from 'kovan-state/stores/area';
import { BankStore } from './bank';
import { ShareStore } from './share';
import { StadiumBookingInfoStore } from './stadiumBookingInfo';
import { StadiumGroundStore } from './stadiumGround';
import { StadiumSearchStore } from './stadiumSearch';

/** What belongs to a venue and the home does without. */
export function registerVenueUpkeepStores() {
  rootStore.addMulti({
    stadiumSearch: new StadiumSearchStore(),
    area: new AreaStore(),
    stadiumBookingInfo: new StadiumBookingInfoStore(),
    stadiumGround: new StadiumGroundStore(),
    bank: new BankStore(),
    share: new ShareStore(),
  });
}
