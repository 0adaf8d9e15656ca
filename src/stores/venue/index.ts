import { rootStore } from 'kovan-state/rootStore';
import { GroundStore } from './ground';
import { StadiumStore } from './stadium';
import { StadiumDetailStore } from './stadiumDetail';
import { TagStore } from './tag';

/** The current venue and what belongs to it. */
export function registerVenueStores() {
  rootStore.addMulti({
    stadium: new StadiumStore(),
    stadiumDetail: new StadiumDetailStore(),
    ground: new GroundStore(),
    tag: new TagStore(),
  });
}
