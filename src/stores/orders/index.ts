import { rootStore } from 'kovan-state/rootStore';
import { BillStore } from './bill';
import { BillCustomStore } from './billCustom';
import { BillRechargeStore } from './billRecharge';
import { BillSearchStore } from './billSearch';
import { ChatGatherStore } from './chatGather';

export function registerBillStores() {
  rootStore.addMulti({
    bill: new BillStore(),
    billRecharge: new BillRechargeStore(),
    billSearch: new BillSearchStore(),
    billCustom: new BillCustomStore(),
    chatGather: new ChatGatherStore(),
  });
}
