import { Base } from 'kovan-state/Base';
import { currentScope, ifSameUser, ifSameVenue } from 'kovan-state/scope';
import { formatTime } from 'kovan-util/date';
import { computed } from 'mobx';
import { detailService, type VenueDetail } from './detailService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumDetail: StadiumDetailStore;
  }
}

const documentFields = [
  'business_license',
  'principal_identity_card_pic_contrary',
  'principal_identity_card_pic_positive',
  'principal_identity_card_person_pic',
];

const isCurrent = ({ stadium_id }: VenueDetail) => Number(stadium_id) === currentScope().venue;

/**
 * Data from the current venue's application to join the platform. `info` is the `detail` of the venue's
 * record, not a copy.
 */
export class StadiumDetailStore extends Base<VenueDetail, VenueDetail> {
  override get info(): VenueDetail {
    return this.rootStore?.stadium.info.detail ?? {};
  }
  override set info(detail: VenueDetail) {
    if (this.rootStore) this.rootStore.stadium.info.detail = detail;
  }

  /** The current venue's entry in `list`. */
  @computed get detail(): VenueDetail | undefined {
    return this.list.data.find(isCurrent);
  }

  date(field: string): string {
    return formatTime('YYYY/MM/DD', this.info[field]);
  }

  isFillQualification(): boolean {
    return documentFields.every((field) => this.info[field]);
  }

  async fetchInfo(): Promise<VenueDetail> {
    const { data } = await ifSameVenue(detailService.stadiumDetailByStadiumId(currentScope().venue));
    this.setInfo(data);
    return this.info;
  }

  /** Loads the data of all the user's venues into `list`, unless the current venue is already there. */
  async fetchList(): Promise<VenueDetail[]> {
    if (this.detail) {
      this.setInfo(this.detail);
      return this.list.data;
    }
    return this.baseFetch('fetchList', async () => {
      const { data } = await ifSameUser(detailService.stadiumDetailList());
      this.setList([data, (data as { data?: unknown } | null)?.data].find(Array.isArray));
      this.switchStadiumDetail();
      return this.list.data;
    });
  }

  /**
   * Sets `info` to the current venue's data. Keeps data without a `stadium_id`, because it came with the
   * venue's record.
   */
  switchStadiumDetail() {
    const isForCurrentVenue = this.info.stadium_id ? isCurrent(this.info) : Object.keys(this.info).length > 0;
    if (!isForCurrentVenue) this.setInfo(this.detail);
  }

  resetUser() {
    this.setList();
  }
}
