import { Base } from 'kovan-state/Base';
import { observable } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumCache: StadiumCacheStore;
  }
}

/** Settings of the venue that a screen has not saved yet. */
export class StadiumCacheStore extends Base {
  @observable accessor setting: Record<string, any> = {};

  /** Stores the settings on the device, or removes the stored ones if `clear` is set. */
  async saveSetting(clear = false): Promise<void> {
    const setting = clear ? {} : this.toJson(this.setting);
    await this.rootStore.stadium.setCacheWithStadiumId('stadiumOnlineSetting', setting);
  }

  resetVenue() {
    this.setting = {};
  }
}
