import { FormBase } from 'kovan-state/FormBase';
import type { Rule } from 'kovan-util/validate';
import { runInAction } from 'mobx';
import type { PrizeItem } from '@/stores/club/types';

export const maxPrizeLength = 40;

export const nameField = (place: number) => `name${place}`;
export const priceField = (place: number) => `price${place}`;

/** Form data of the prizes for the top ranks. Each rank has two fields: a name and a price. */
export class Prizes extends FormBase<Record<string, string>> {
  constructor() {
    super({ [nameField(1)]: '', [priceField(1)]: '' });
  }

  get places() {
    return Array.from({ length: Object.keys(this.data).length / 2 }, (_, at) => at + 1);
  }

  get items(): PrizeItem[] {
    const { data } = this;
    return this.places.map((place) => ({
      item_name: data[nameField(place)]!,
      item_price: data[priceField(place)]!,
    }));
  }

  get isChanged() {
    return Object.values(this.data).some(Boolean);
  }

  get rules(): Rule<Record<string, string>>[] {
    return this.places.flatMap((place) => [
      { field: nameField(place), test: 'required', message: `请填写第${place}名奖品名称` },
      {
        field: nameField(place),
        test: (name: string) => name.length <= maxPrizeLength,
        message: `第${place}名奖品名称太长啦~`,
      },
    ]);
  }

  addPlace() {
    const place = this.places.length + 1;
    runInAction(() => Object.assign(this.data, { [nameField(place)]: '', [priceField(place)]: '' }));
  }
}
