import { rootStore } from 'kovan-state/rootStore';
import { ApplyController } from './applyController';

export function registerApplyStores() {
  rootStore.addStore('applyController', new ApplyController());
}
