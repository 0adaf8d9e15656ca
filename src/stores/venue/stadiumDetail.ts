import { Base } from 'kovan-state/Base';
import { currentScope, forUser, inScope } from 'kovan-state/scope';
import { timeIn } from 'kovan-util/date';
import { computed } from 'mobx';
import { detailService, type VenueDetail } from './detailService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumDetail: StadiumDetailStore;
  }
}

const papers = [
  'business_license',
  'principal_identity_card_pic_contrary',
  'principal_identity_card_pic_positive',
  'principal_identity_card_person_pic',
];

const isCurrent = ({ stadium_id }: VenueDetail) => Number(stadium_id) === currentScope().venue;

/** What the application collected about the current venue. `info` is `detail` of the venue's record, not a copy. */
export class StadiumDetailStore extends Base<VenueDetail, VenueDetail> {
  override get info(): VenueDetail {
    return this.rootStore?.stadium.info.detail ?? {};
  }
  override set info(detail: VenueDetail) {
    if (this.rootStore) this.rootStore.stadium.info.detail = detail;
  }

  /** The current venue's among the details of all venues. */
  @computed get detail(): VenueDetail | undefined {
    return this.list.data.find(isCurrent);
  }

  date(field: string): string {
    return timeIn('YYYY/MM/DD', this.info[field]);
  }

  isFillQualification(): boolean {
    return papers.every((field) => this.info[field]);
  }

  async fetchInfo(): Promise<VenueDetail> {
    const { data } = await inScope(detailService.stadiumDetailByStadiumId(currentScope().venue));
    this.setInfo(data);
    return this.info;
  }

  /** Asks only while the current venue is missing from the list. */
  async fetchList(): Promise<VenueDetail[]> {
    if (this.detail) {
      this.setInfo(this.detail);
      return this.list.data;
    }
    return this.baseFetch('fetchList', async () => {
      const { data } = await forUser(detailService.stadiumDetailList());
      this.setList([data, (data as { data?: unknown } | null)?.data].find(Array.isArray));
      this.switchStadiumDetail();
      return this.list.data;
    });
  }

  /** A detail that names no venue came with the current one's record, and stays. */
  switchStadiumDetail() {
    const isOwn = this.info.stadium_id ? isCurrent(this.info) : Object.keys(this.info).length > 0;
    if (!isOwn) this.setInfo(this.detail);
  }

  resetUser() {
    this.setList();
  }
}
