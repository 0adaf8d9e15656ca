import { toYuanWithFen, yuanToFen } from 'kovan-util/money';
import { firstFailure } from 'kovan-util/validate';
import { PageModel } from '../../apply/PageModel';
import { businessRules, firstFaultyPrice, isCount, isPriceSettingValid } from './checks';
import { fitGrounds } from './grounds';
import type { BusinessInfo, GroundEntry, PriceItem } from './types';

export const blankItem = (): PriceItem => ({
  id: 0,
  price_type: 0,
  weeks: [],
  hour_from: 0,
  hour_to: 0,
  grounds: [],
  price: 0,
});

const blank = (): BusinessInfo => ({
  stadium_id: 0,
  has_vip: -1,
  ground_count: 0,
  grounds: [],
  is_half_time: 0,
  stadium_prices: [blankItem()],
});

const inYuan = (item: PriceItem) =>
  item.price > 0 ? { ...item, price: Number(toYuanWithFen(item.price)) } : item;

const sorted = (list?: number[]) => (list ?? []).map(Number).sort((one, other) => one - other);

/** A venue's grounds, and what they cost on which weekdays in which hours. */
export class BusinessInfoModel extends PageModel<BusinessInfo> {
  readonly rules = businessRules;
  /** The grounds as the servers have them. */
  savedGrounds: GroundEntry[] = [];

  constructor() {
    super(blank);
  }

  setData(record: BusinessInfo) {
    const { grounds, stadium_prices: items } = record;
    this.savedGrounds = grounds?.length ? grounds : [];
    super.setData({
      ...record,
      grounds: this.savedGrounds,
      stadium_prices: items?.length ? items.map(inYuan) : [blankItem()],
    });
  }

  /** The grounds are no part of it: they are saved at once. */
  protected get essence(): string {
    const { has_vip, ground_count, stadium_prices } = this.data;
    return JSON.stringify([
      [has_vip, ground_count].map(Number),
      stadium_prices.map((item) => [
        [item.price_type, item.price, item.hour_from, item.min_from, item.hour_to, item.min_to].map(
          (value) => Number(value) || 0,
        ),
        sorted(item.weeks),
        sorted(item.grounds),
      ]),
    ]);
  }

  /** The price that `fault` speaks of, if it speaks of one. */
  get faultyItem(): PriceItem | undefined {
    if (firstFailure(this.data, this.rules)?.field !== 'stadium_prices') return undefined;
    return firstFaultyPrice(this.data.stadium_prices);
  }

  pushPriceItem() {
    this.setAttr('stadium_prices')([...this.data.stadium_prices, blankItem()]);
  }

  /** The last item stays. */
  popPriceItem(index: number) {
    if (this.data.stadium_prices.length > 1) this.data.stadium_prices.splice(index, 1);
  }

  /** A field that is given as undefined is not sent any more. */
  changePriceItem(item: PriceItem, fields: Partial<PriceItem>) {
    Object.assign(item, fields);
    this.hasUpdateData = true;
  }

  /** With other grounds, every price has to be told anew which ones it is for. */
  clearPriceGrounds() {
    for (const item of this.data.stadium_prices) this.changePriceItem(item, { grounds: [] });
  }

  takeGrounds(saved: GroundEntry[]) {
    this.savedGrounds = saved;
    this.setAttr('grounds')(saved);
  }

  /** As many grounds as the count says; nothing where it can't be, which is told. */
  fitGrounds(cap = Number.POSITIVE_INFINITY): GroundEntry[] | undefined {
    const { ground_count } = this.data;
    const count = Number(ground_count);
    if (!isCount(ground_count) || !Number.isInteger(count)) this.toast('请先输入正确的片场总数');
    else if (count > cap) this.toast(`片场总数最多${cap}片`);
    else return fitGrounds(this.savedGrounds, count);
    return undefined;
  }

  /** Brings the grounds in line with their count, or tells why not. */
  checkGrounds({ cap = Number.POSITIVE_INFINITY, marksChanged = true } = {}): boolean {
    const grounds = this.fitGrounds(cap);
    if (grounds) this.setAttr('grounds', marksChanged)(grounds);
    return Boolean(grounds);
  }

  /** The fields of a save: the complete items, in fen. */
  toForm() {
    const { has_vip, ground_count, is_half_time, stadium_prices } = this.data;
    const items = stadium_prices
      .filter(isPriceSettingValid)
      .map((item) => ({ ...item, price: yuanToFen(item.price) }));
    return { has_vip, ground_count, is_half_time, stadium_prices: items.length ? JSON.stringify(items) : '' };
  }
}
