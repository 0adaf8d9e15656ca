import type { RegionRecord } from 'kovan-util/region';
import { loadRegions, regionsIfLoaded } from 'kovan-util/regionLazy';
import { observableRef } from 'mobx';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    area: AreaStore;
  }
}

/** The city in which the user searches for venues. */
export class AreaStore extends Base {
  @observableRef accessor selected: RegionRecord | undefined;

  get countyList(): readonly RegionRecord[] {
    return (this.selected && regionsIfLoaded()?.countiesOf(this.selected.id)) ?? [];
  }

  /**
   * Selects a city. If the search was limited to a county of another city, it now covers the whole new city.
   */
  async setSelect(city: RegionRecord) {
    this.selected = city;
    // If the region table can't be loaded, `countyList` is empty and the search covers the whole city.
    await loadRegions().catch(() => {});
    const { stadiumSearch } = this.rootStore;
    if (!this.countyList.some(({ id }) => id === stadiumSearch?.county_id)) stadiumSearch?.setCounty(0);
  }

  resetUser() {
    this.selected = undefined;
  }
}
