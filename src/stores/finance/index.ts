import { rootStore } from 'kovan-state/rootStore';
import { FinanceStore } from './financy';

export function registerFinanceStores() {
  rootStore.addMulti({ financy: new FinanceStore() });
}
