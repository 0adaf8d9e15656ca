import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { BankStore } from './bank';
import { GroundStore } from './ground';
import { StadiumStore } from './stadium';
import { StadiumCacheStore } from './stadiumCache';
import { StadiumDetailStore } from './stadiumDetail';
import { StadiumGroundStore } from './stadiumGround';
import { StadiumSearchStore } from './stadiumSearch';
import { TagStore } from './tag';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumAIUpgrade: Base;
    stadiumBookingInfo: Base;
    stadiumBookingWhole: Base;
  }
}

/** The current venue and what belongs to it. */
export function registerVenueStores() {
  rootStore.addMulti({
    stadium: new StadiumStore(),
    stadiumDetail: new StadiumDetailStore(),
    stadiumCache: new StadiumCacheStore(),
    ground: new GroundStore(),
    stadiumSearch: new StadiumSearchStore(),
    stadiumAIUpgrade: new Base(),
    tag: new TagStore(),
    stadiumGround: new StadiumGroundStore(),
    bank: new BankStore(),
    stadiumBookingInfo: new Base(),
    stadiumBookingWhole: new Base(),
  });
}
