import { Base } from 'kovan-state/Base';
import { observable } from 'mobx';
import type { PriceItem } from '../venue/business/types';
import { courtName } from './stadiumInfoGround';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumGroundPrice: StadiumGroundPriceStore;
  }
}

const blank = () => ({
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
  @observable accessor stadium_detail = blank();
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
  /** As many courts as the venue says it has. */
  buildStadiumGround() {
    const { id: stadium_id, ground_count } = this.stadium_detail;
    this.stadium_grounds = Array.from({ length: ground_count }, (_, place) => ({
      stadium_id,
      name: courtName(place + 1),
      status: 1,
      stage: 0,
      sn: place + 1,
    }));
  }
  removeStadiumGround(place: number) {
    this.stadium_grounds.splice(place, 1);
  }

  resetVenue() {
    this.stadium_detail = blank();
    this.stadium_grounds = [];
    this.stadium_prices = [];
    this.tags = [];
    this.setData({});
  }
}
