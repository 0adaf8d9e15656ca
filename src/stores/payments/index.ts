import { rootStore } from 'kovan-state/rootStore';
import { PayDialogStore } from './payDialog';

export function registerPayStores() {
  rootStore.addStore('payDialog', new PayDialogStore());
}
