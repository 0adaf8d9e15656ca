import { rootStore } from 'kovan-state/rootStore';
import { CartStore } from '@/stores/booking/cart';
import { BillStore } from './bill';
import { BillCustomStore } from './billCustom';
import { BillRechargeStore } from './billRecharge';
import { BillSearchStore } from './billSearch';
import { ChatGatherStore } from './chatGather';

/** Orders: what is known of them, their lists, and the making of new ones. */
export function registerBillStores() {
  rootStore.addMulti({
    bill: new BillStore(),
    billRecharge: new BillRechargeStore(),
    billSearch: new BillSearchStore(),
    billCustom: new BillCustomStore(),
    chatGather: new ChatGatherStore(),
    cart: new CartStore(),
  });
}
