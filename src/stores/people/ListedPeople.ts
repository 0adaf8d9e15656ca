import { Base } from 'kovan-state/Base';
import { observable } from 'mobx';

interface List {
  onHeaderRefresh(): unknown;
}

const typingPause = 200;

/** Base class of the stores behind lists of members or players. Holds the search text and the total. */
export class ListedPeople<Info extends object> extends Base<Info> {
  @observable accessor search_value = '';
  @observable accessor total = 0;
  #list: List | null | undefined;
  #timer: ReturnType<typeof setTimeout> | undefined;

  setSearchValue(text: string) {
    this.search_value = text;
    this.refreshWithTimeout();
  }

  setTotal(total = 0) {
    this.total = total;
  }

  setRef(list?: List | null) {
    this.#list = list;
  }

  refreshWithTimeout() {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(this.refresh, typingPause);
  }

  refresh() {
    this.#list?.onHeaderRefresh();
  }

  resetVenue() {
    clearTimeout(this.#timer);
    this.setInfo();
    this.search_value = '';
    this.total = 0;
  }
}
