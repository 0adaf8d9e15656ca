import { Base } from 'kovan-state/Base';
import { observableRef } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumBookingInfo: StadiumBookingInfoStore;
  }
}

/** Kept for code outside this repository. Always empty. */
export class StadiumBookingInfoStore extends Base {
  tag_ids: number[] = [];
  @observableRef accessor stadium_prices: object[] = [];
  isEditGround = false;

  async fetchInfo() {}
}
