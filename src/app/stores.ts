import { rootStore } from 'kovan-state/rootStore';
import { registerAreaStores } from './areaStores';
import { registerHomeStageStores } from './homeStores';
import { registerStartStores } from './startStores';

/** Registers all stores at once, for tests. The app itself loads them in stages. */
export function assembleStores() {
  registerStartStores();
  registerHomeStageStores();
  registerAreaStores();
  rootStore.boot.setStoreLoader({});
}
