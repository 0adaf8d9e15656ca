import { rootStore } from 'kovan-state/rootStore';
import { PayDialogStore } from './payDialog';
import { ReceiptsStore } from './receipts';

export function registerPayStores() {
  rootStore.addStore('payDialog', new PayDialogStore());
  rootStore.addStore('receipts', new ReceiptsStore());
}
