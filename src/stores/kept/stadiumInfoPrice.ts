import { Base } from 'kovan-state/Base';
import { observable } from 'mobx';
import { blankItem } from '../venue/business/BusinessInfoModel';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumInfoPrice: StadiumInfoPriceStore;
  }
}

/** What the courts of a venue that is being set up cost. */
export class StadiumInfoPriceStore extends Base {
  @observable accessor data = [blankItem()];

  addPrice() {
    this.data.push(blankItem());
  }
  removePrice(place: number) {
    return () => void this.data.splice(place, 1);
  }

  resetVenue() {
    this.data = [blankItem()];
  }
}
