import { rootStore } from 'kovan-state/rootStore';
import { ClubStore } from './club';

export function registerClubStores() {
  rootStore.addStore('club', new ClubStore());
}
