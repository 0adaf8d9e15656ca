import { rootStore } from 'kovan-state/rootStore';
import { ApplyProgressStore } from './applyProgress';

export function registerOnlineStores() {
  rootStore.addStore('applyProgress', new ApplyProgressStore());
}
