import { rootStore } from 'kovan-state/rootStore';
import { registerAreaStores } from './areaStores';
import { registerFirstStores } from './homeStores';
import { registerStartStores } from './startStores';

/** All stores at once. The app itself loads them in stages. */
export function assembleStores() {
  registerStartStores();
  registerFirstStores();
  registerAreaStores();
  rootStore.boot.setStoreLoader({});
}
