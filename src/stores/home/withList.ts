import type { Base } from 'kovan-state/Base';
import type { HomeList } from './homeRefresh';

interface Refreshing extends Base {
  refreshList(list?: HomeList | null): Promise<void>;
}

/** For the store of a home tab. The tab's list is kept once, in its slot of `homeRefresh`. */
export const withList = <Store extends new (...args: any[]) => Refreshing>(slot: number, base: Store) =>
  class extends base {
    get ref() {
      return this.rootStore.homeRefresh.refs[slot]?.list;
    }

    setRef(list: HomeList | null) {
      this.rootStore.homeRefresh.setListBy(slot, list);
    }

    refresh() {
      return this.refreshList(this.ref);
    }
  };
