import { Base } from 'kovan-state/Base';
import { observable } from 'mobx';
import type { PriceItem } from '../venue/business/types';
import { courtName } from './stadiumInfoGround';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumGroundPrice: StadiumGroundPriceStore;
  }
}

const blankVenue = () => ({
  id: 0,
  stadium_name: '',
  province_id: 0,
  city_id: 0,
  county_id: 0,
  street_id: 0,
  stadium_addr: '',
  order_phones: '',
  complaint_mobile: '',
  ground_count: 0,
});

interface Court {
  stadium_id: number;
  name: string;
  status: number;
  stage: number;
  sn: number;
}

/** A venue that is being set up, together with its courts, prices and tags. */
export class StadiumGroundPriceStore extends Base {
  @observable accessor stadium_detail = blankVenue();
  @observable accessor stadium_grounds: Court[] = [];
  @observable accessor stadium_prices: PriceItem[] = [];
  @observable accessor tags: number[] = [];
  @observable accessor temp_data: object = {};

  setData(record: object) {
    this.temp_data = record;
  }
  addPrice(item: PriceItem) {
    this.stadium_prices.push(item);
  }
  /** Creates `ground_count` courts. */
  buildStadiumGround() {
    const { id: stadium_id, ground_count } = this.stadium_detail;
    this.stadium_grounds = Array.from({ length: ground_count }, (_, index) => ({
      stadium_id,
      name: courtName(index + 1),
      status: 1,
      stage: 0,
      sn: index + 1,
    }));
  }
  removeStadiumGround(courtIndex: number) {
    this.stadium_grounds.splice(courtIndex, 1);
  }

  resetVenue() {
    this.stadium_detail = blankVenue();
    this.stadium_grounds = [];
    this.stadium_prices = [];
    this.tags = [];
    this.setData({});
  }
}
