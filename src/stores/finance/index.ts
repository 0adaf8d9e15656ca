import { rootStore } from 'kovan-state/rootStore';
import { CanSettlementStore } from './canSettlement';
import { FinanceStore } from './financy';
import { MonthSettlementStore } from './monthSettlement';
import { SettlementStore } from './settlement';
import { UnSettlementStore } from './unSettlement';

export function registerFinanceStores() {
  rootStore.addMulti({
    financy: new FinanceStore(),
    unSettlement: new UnSettlementStore(),
    settlement: new SettlementStore(),
    canSettlement: new CanSettlementStore(),
    monthSettlement: new MonthSettlementStore(),
  });
}
