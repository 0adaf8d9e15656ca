import type { Base } from 'kovan-state/Base';
import type { HomeList } from './homeRefresh';

interface RefreshableStore extends Base {
  refreshList(list?: HomeList | null): Promise<void>;
}

/**
 * Gives the store of a home tab access to the tab's scrollable list. The list itself is only stored in
 * `homeRefresh.refs`, in the entry with the key `slot`.
 */
export const withList = <Store extends new (...args: any[]) => RefreshableStore>(slot: number, base: Store) =>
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
