import { rootStore } from 'kovan-state/rootStore';
import { FinanceStore } from './financy';
import { SettlementStore } from './settlement';

export function registerFinanceStores() {
  rootStore.addMulti({ financy: new FinanceStore(), settlement: new SettlementStore() });
}
