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
  // A sign-in before this stage found no store to ask.
  if (rootStore.user?.isLogin()) rootStore.trade.fetchTypes();
}
