import type { PagedList } from 'kovan-component/list/RefreshView';
import { Base } from 'kovan-state/Base';
import { afterOrderChange } from '../orders/changes';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumBookingWhole: BlockListStore;
  }
}

type Reloadable = Pick<PagedList, 'restart'>;

/** Through it the editor of a block booking reaches the list beneath. */
export class BlockListStore extends Base {
  #listRef: Reloadable | undefined;
  #timer?: ReturnType<typeof setTimeout>;

  setListRef(list: Reloadable) {
    this.#listRef = list;
  }

  /** A moment later, when the editor has gone. Several calls for the same change read it once. */
  refreshList() {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => {
      // The old rows go at once: one that is tapped would bring back what was just changed.
      this.#listRef?.restart();
      afterOrderChange();
    }, 100);
  }

  resetVenue() {
    this.#listRef = undefined;
  }
}
