import { Base } from 'kovan-state/Base';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumDetail: StadiumDetailStore;
  }
}

type VenueDetail = Record<string, any>;

/** What the application collected about the current venue. `info` is `detail` of the venue's record, not a copy. */
export class StadiumDetailStore extends Base<VenueDetail, VenueDetail> {
  override get info(): VenueDetail {
    return this.rootStore?.stadium.info.detail ?? {};
  }
  override set info(detail: VenueDetail) {
    if (this.rootStore) this.rootStore.stadium.info.detail = detail;
  }

  resetUser() {
    this.setList();
  }
}
