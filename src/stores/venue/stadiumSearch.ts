import { Base } from 'kovan-state/Base';
import { observable } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumSearch: StadiumSearchStore;
  }
}

interface PagedList {
  onHeaderRefresh(): unknown;
}

const typingPause = 600;

/** The filter for lists of venues: a keyword, and a county of the chosen city. */
export class StadiumSearchStore extends Base {
  @observable accessor keyword = '';
  @observable accessor county_id = 0;
  @observable accessor province_id = 0;
  @observable accessor city_id = 0;
  @observable accessor isShowCounty = false;
  ref: PagedList | undefined;
  #timer: ReturnType<typeof setTimeout> | undefined;

  setRef(list?: PagedList | null) {
    this.ref = list ?? undefined;
  }

  setCounty(id = 0) {
    this.county_id = id;
    this.hideArea();
    this.#refreshSoon();
  }

  setKeyword(text: string) {
    this.keyword = text;
    this.#refreshSoon();
  }

  /** Reloads the list once the user stops typing. */
  #refreshSoon() {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(async () => {
      try {
        await this.ref?.onHeaderRefresh();
      } catch {
        // Ignore the failure: the list shows it itself, if it is still on the screen.
      }
    }, typingPause);
  }

  showArea() {
    this.isShowCounty = true;
  }
  hideArea() {
    this.isShowCounty = false;
  }

  countyText(): string {
    if (!this.county_id) return '所有区域';
    const counties = this.rootStore.area?.countyList ?? [];
    return counties.find(({ id }) => id === this.county_id)?.short_name ?? '';
  }

  area() {
    const city = this.rootStore.area?.selected;
    return city ? { province_id: city.parent_id, city_id: city.id, county_id: this.county_id } : {};
  }

  resetUser() {
    clearTimeout(this.#timer);
    this.keyword = '';
    this.county_id = 0;
  }
}
