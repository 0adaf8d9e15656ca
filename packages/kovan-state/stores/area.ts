import type { RegionRecord } from 'kovan-util/region';
import { loadRegions, regionsIfLoaded } from 'kovan-util/regionLazy';
import { observableRef } from 'mobx';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    area: AreaStore;
  }
}

/** The city in which the user looks around. */
export class AreaStore extends Base {
  @observableRef accessor selected: RegionRecord | undefined;

  get countyList(): readonly RegionRecord[] {
    return (this.selected && regionsIfLoaded()?.countiesOf(this.selected.id)) ?? [];
  }

  /** A search goes on in the whole city when its county lies in another one. */
  async setSelect(city: RegionRecord) {
    this.selected = city;
    // Without the table no county is known to lie in the city.
    await loadRegions().catch(() => {});
    const { stadiumSearch } = this.rootStore;
    if (!this.countyList.some(({ id }) => id === stadiumSearch?.county_id)) stadiumSearch?.setCounty(0);
  }

  resetUser() {
    this.selected = undefined;
  }
}
