import { FormBase } from 'kovan-state/FormBase';
import type { Rule } from 'kovan-util/validate';
import { runInAction } from 'mobx';
import type { PrizeItem } from '@/stores/club/types';

export const longestPrize = 40;

export const nameAt = (place: number) => `name${place}`;
export const priceAt = (place: number) => `price${place}`;

/** What the first places of a ranking win, as it is typed. Each place has two fields. */
export class Prizes extends FormBase<Record<string, string>> {
  constructor() {
    super({ [nameAt(1)]: '', [priceAt(1)]: '' });
  }

  get places() {
    return Array.from({ length: Object.keys(this.data).length / 2 }, (_, at) => at + 1);
  }

  get items(): PrizeItem[] {
    const { data } = this;
    return this.places.map((place) => ({
      item_name: data[nameAt(place)]!,
      item_price: data[priceAt(place)]!,
    }));
  }

  get isChanged() {
    return Object.values(this.data).some(Boolean);
  }

  get rules(): Rule<Record<string, string>>[] {
    return this.places.flatMap((place) => [
      { field: nameAt(place), test: 'required', message: `请填写第${place}名奖品名称` },
      {
        field: nameAt(place),
        test: (name: string) => name.length <= longestPrize,
        message: `第${place}名奖品名称太长啦~`,
      },
    ]);
  }

  addPlace() {
    const place = this.places.length + 1;
    runInAction(() => Object.assign(this.data, { [nameAt(place)]: '', [priceAt(place)]: '' }));
  }
}
