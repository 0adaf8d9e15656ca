import { rootStore } from 'kovan-state/rootStore';
import { CanSettlementStore } from './canSettlement';
import { FinanceStore } from './financy';
import { MonthSettlementStore } from './monthSettlement';
import { SettlementStore } from './settlement';

export function registerFinanceStores() {
  rootStore.addMulti({
    financy: new FinanceStore(),
    settlement: new SettlementStore(),
    canSettlement: new CanSettlementStore(),
    monthSettlement: new MonthSettlementStore(),
  });
}
