import { rootStore } from 'kovan-state/rootStore';
import { GroundStore } from './ground';
import { StadiumStore } from './stadium';
import { StadiumDetailStore } from './stadiumDetail';
import { TagStore } from './tag';

/** Registers the stores about the current venue that the home screen needs. */
export function registerVenueStores() {
  rootStore.addMulti({
    stadium: new StadiumStore(),
    stadiumDetail: new StadiumDetailStore(),
    ground: new GroundStore(),
    tag: new TagStore(),
  });
}
