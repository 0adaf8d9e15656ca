import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { StadiumCacheStore } from '../kept/stadiumCache';
import { GroundStore } from './ground';
import { StadiumStore } from './stadium';
import { StadiumDetailStore } from './stadiumDetail';
import { TagStore } from './tag';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumAIUpgrade: Base;
  }
}

/** The current venue and what belongs to it. */
export function registerVenueStores() {
  rootStore.addMulti({
    stadium: new StadiumStore(),
    stadiumDetail: new StadiumDetailStore(),
    stadiumCache: new StadiumCacheStore(),
    ground: new GroundStore(),
    stadiumAIUpgrade: new Base(),
    tag: new TagStore(),
  });
}
