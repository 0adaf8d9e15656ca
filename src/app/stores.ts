import { rootStore } from 'kovan-state/rootStore';
import { registerStartStores } from './startStores';
import { registerWorkStores } from './workStores';

/** All stores at once. The app itself loads those that only signed-in people need a moment later. */
export function assembleStores() {
  registerStartStores();
  registerWorkStores();
  rootStore.boot.setStoreLoader(async () => {});
}
