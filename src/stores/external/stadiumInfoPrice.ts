import { Base } from 'kovan-state/Base';
import { observable } from 'mobx';
import { blankItem } from '../venue/business/BusinessInfoModel';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumInfoPrice: StadiumInfoPriceStore;
  }
}

/** Prices for the courts of a venue that is being set up. */
export class StadiumInfoPriceStore extends Base {
  @observable accessor data = [blankItem()];

  addPrice() {
    this.data.push(blankItem());
  }
  removePrice(index: number) {
    return () => void this.data.splice(index, 1);
  }

  resetVenue() {
    this.data = [blankItem()];
  }
}
