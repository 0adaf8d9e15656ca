import { rootStore } from 'kovan-state/rootStore';
import { PayDialogStore } from './payDialog';
import { ReceiptsStore } from './receipts';
import { RechargePlatformStore } from './rechargePlatform';
import { TradeStore } from './trade';

export function registerPayStores() {
  rootStore.addStore('payDialog', new PayDialogStore());
  rootStore.addStore('receipts', new ReceiptsStore());
  rootStore.addStore('rechargePlatform', new RechargePlatformStore());
  rootStore.addStore('trade', new TradeStore());
  // Load the payment channels now if the user signed in before these stores were added.
  if (rootStore.user?.isLogin()) rootStore.trade.fetchTypes();
}
