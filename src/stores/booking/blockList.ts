import type { PagedList } from 'kovan-component/list/RefreshView';
import { Base } from 'kovan-state/Base';
import { afterOrderChange } from '../orders/changes';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumBookingWhole: BlockListStore;
  }
}

type Reloadable = Pick<PagedList, 'restart'>;

/** Lets the editor of a block booking reload the list from which it was opened. */
export class BlockListStore extends Base {
  #listRef: Reloadable | undefined;
  #timer?: ReturnType<typeof setTimeout>;

  setListRef(list: Reloadable) {
    this.#listRef = list;
  }

  /**
   * Reloads the list a moment later, once the editor has closed. Several calls for the same change reload it
   * only once.
   */
  refreshList() {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => {
      // `restart` removes the old rows at once, so that nobody edits an outdated row and undoes the change.
      this.#listRef?.restart();
      afterOrderChange();
    }, 100);
  }

  resetVenue() {
    this.#listRef = undefined;
  }
}
