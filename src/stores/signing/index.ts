import { rootStore } from 'kovan-state/rootStore';
import { VideoSignModel } from './videoSignModel';

export function registerSigningStores() {
  rootStore.addStore('videoSignModel', new VideoSignModel());
}
