import { toYuanWithFen, yuanToFen } from 'kovan-util/money';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { broughtUp, named } from 'kovan-util/versions';
import { compareStructural, toJS } from 'mobx';
import { PageModel } from '../../apply/PageModel';
import { businessRules, firstFaultyPrice, isCount, isPriceSettingValid } from './checks';
import { fitGrounds } from './grounds';
import { getDurationText, getWeekText } from './texts';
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

/** A list that the record comes without says nothing. */
const inForm = ({
  grounds,
  stadium_prices: items,
  ...fields
}: Partial<BusinessInfo>): Partial<BusinessInfo> => ({
  ...fields,
  ...(grounds?.length && { grounds }),
  ...(items && { stadium_prices: items.map(inYuan) }),
});

/** Of a price's courts those that the venue still has. A record may come without them. */
const remaining = (ids: number[], grounds: GroundEntry[]) =>
  grounds.length ? ids.filter((id) => grounds.some((ground) => ground.id === id)) : ids;

const sorted = (list?: number[]) => (list ?? []).map(Number).sort((one, other) => one - other);

/** The days of a price change as one, and so do its hours and what is charged. */
const rowOf = ({
  weeks,
  grounds,
  hour_from,
  hour_to,
  min_from,
  min_to,
  price_type,
  price,
  ...item
}: PriceItem) => ({
  ...item,
  weeks: sorted(weeks).join(),
  grounds: sorted(grounds),
  hours: [{ hour_from, hour_to, min_from: min_from || undefined, min_to: min_to || undefined }],
  charge: [{ price_type: Number(price_type) || 0, price }],
});
type PriceRow = ReturnType<typeof rowOf>;

const itemOf = ({ weeks, hours: [hours], charge: [charge], ...row }: PriceRow): PriceItem => ({
  ...row,
  weeks: weeks ? weeks.split(',').map(Number) : [],
  ...hours!,
  ...charge!,
  // Named even where they are empty, for they take the place of others.
  min_from: hours!.min_from,
  min_to: hours!.min_to,
});

/** When a price is for and how it is counted, whatever its courts. */
const termsOf = (item: PriceItem) => {
  const { weeks, hours, charge } = rowOf(item);
  return JSON.stringify([weeks, hours, charge[0]!.price_type]);
};

function priceText(row: PriceRow) {
  const { weeks, hour_from, hour_to, min_from, min_to, price, price_type } = itemOf(row);
  const hours = getDurationText(hour_from, hour_to, min_from, min_to);
  return `${getWeekText(weeks)} ${hours} ${price}元/${price_type === 1 ? '人' : '小时'}`;
}

interface Edits {
  has_vip: number;
  ground_count: number;
  is_half_time: number;
  stadium_prices: PriceRow[];
}

/** A venue's grounds, and what they cost on which weekdays in which hours. */
export class BusinessInfoModel extends PageModel<BusinessInfo> {
  readonly rules: Rule<BusinessInfo>[] = [
    ...businessRules,
    // A record may come without its grounds.
    {
      field: 'grounds',
      test: (_, { ground_count }) =>
        !this.savedGrounds.length || this.savedGrounds.length === Number(ground_count),
      message: '请先确认片场编号',
    },
  ];
  protected override readonly names = {
    has_vip: ({ has_vip }: Edits) => `预存优惠/会员卡：${has_vip === 1 ? '有' : '无'}`,
    ground_count: '片场总数',
    stadium_prices: ({ stadium_prices }: Edits) =>
      ['营业时间与价格：', ...stadium_prices.map(priceText)].join('\n'),
  };

  constructor() {
    super(blank);
  }

  /** The grounds as the servers have them. */
  get savedGrounds(): GroundEntry[] {
    return this.known.grounds;
  }

  override setData(record: BusinessInfo) {
    const known = { ...blank(), stadium_prices: [], ...inForm(record) };
    super.setData({
      ...known,
      stadium_prices: known.stadium_prices.length ? known.stadium_prices : [blankItem()],
    });
    this.known = known;
  }

  override catchUp(record: Partial<BusinessInfo>, asks: boolean) {
    return super.catchUp({ ...this.known, ...inForm(record) }, asks);
  }

  /** The complete prices. One of the venue's that is only half done here stays as it is there. */
  protected override get outgoing(): BusinessInfo {
    const { grounds } = this.known;
    const data = toJS(this.data);
    const unnamed = this.#unnamed;
    const savedOf = (item: PriceItem) => {
      if (item.id) return this.#storedOf(item);
      // Several may be for the same hours, each for other courts.
      const at = unnamed.findIndex((one) => termsOf(one) === termsOf(item));
      return at < 0 ? undefined : unnamed.splice(at, 1)[0];
    };
    const items = data.stadium_prices.map((item) => {
      const saved = savedOf(item);
      return isPriceSettingValid(item) ? item : (saved ?? item);
    });
    return { ...data, grounds, stadium_prices: items.filter(isPriceSettingValid) };
  }

  /** The grounds are no part of it: they are saved at once. */
  protected override editsOf({ has_vip, ground_count, is_half_time, stadium_prices }: BusinessInfo): Edits {
    const [vip, count, half] = [has_vip, ground_count, is_half_time].map(Number);
    return {
      has_vip: vip!,
      ground_count: count!,
      is_half_time: half!,
      stadium_prices: stadium_prices.filter((item) => item.id || isPriceSettingValid(item)).map(rowOf),
    };
  }

  /** Of two prices by the hour, or by the person, for the same courts and hours only one can be meant. */
  protected override recognised(edits: Edits, { stadium_prices: present }: Edits): Edits {
    const placeOf = ({ weeks, grounds, hours, charge: [charge] }: PriceRow) =>
      JSON.stringify([weeks, grounds, hours, charge!.price_type]);
    const isSame = (row: PriceRow, other: PriceRow) => placeOf(row) === placeOf(other);
    return { ...edits, stadium_prices: named(edits.stadium_prices, present, isSame) };
  }

  protected override get essence(): object {
    const { stadium_prices, ...fields } = this.data;
    const begun = stadium_prices.filter((item) => !compareStructural(this.toJson(item), blankItem()));
    return this.toJson({
      ...this.editsOf({ ...fields, stadium_prices: [] }),
      stadium_prices: begun.map(rowOf),
    });
  }

  /** What is open or typed of a price stays with it. */
  protected override follow(
    { stadium_prices: rows, ...fields }: Edits,
    { grounds, stadium_prices: stored }: BusinessInfo,
  ) {
    const { data, known } = this;
    const shown = new Set(data.stadium_prices);
    const unnamed = this.#unnamed;
    const isSame = (row: PriceRow) => (item: PriceItem) =>
      compareStructural(this.toJson({ ...row, ...rowOf(item), id: row.id }), row);
    // Its courts may have been cleared since it was saved.
    const isRest = (item: PriceItem, row: PriceRow) =>
      !isPriceSettingValid(item) && termsOf(item) === termsOf(itemOf(row)) && unnamed.some(isSame(row));
    const isOf = (row: PriceRow) => (item: PriceItem) =>
      item.id ? item.id === row.id : isSame(row)(item) || isRest(item, row);
    const items = rows.map((row) => {
      const item = itemOf(row);
      item.grounds = remaining(item.grounds, grounds);
      const former = [...shown].find(isOf(row));
      if (!former) return item;
      shown.delete(former);
      if (isPriceSettingValid(former)) return Object.assign(former, item);
      const saved = this.#storedOf(former);
      // What wasn't typed of it is as it is by now; its courts are chosen anew.
      const now = saved && itemOf(broughtUp(rowOf(saved), rowOf(former), row));
      return Object.assign(former, { ...now, id: item.id, grounds: former.grounds });
    });
    const isThere = ({ id }: PriceItem) => stored.some((one) => one.id === id);
    const isLeft = (item: PriceItem) => isThere(item) || !this.#storedOf(item);
    const begun = [...shown].filter((item) => !isPriceSettingValid(item) && isLeft(item));
    // Without a court no save has taken it along: the servers have dropped it.
    for (const item of begun) if (!isThere(item)) item.id = 0;
    const all = [...items, ...begun];
    Object.assign(data, fields, { stadium_prices: all.length ? all : [blankItem()] });
    if (!compareStructural(grounds, known.grounds)) data.grounds = grounds;
  }

  get hasNewPrices(): boolean {
    return this.known.stadium_prices.some(({ id }) => !id);
  }

  /** The prices as they were saved from here last, perhaps without a clear answer, or as they were read. */
  get #saved(): PriceItem[] {
    return (this.sent ?? this.known).stadium_prices;
  }

  /** Saved from here, and not known by their ids yet. A court that is gone has left its prices. */
  get #unnamed(): PriceItem[] {
    const { grounds } = this.known;
    const items = this.#saved.filter(({ id }) => !id);
    return items.map((item) => ({ ...item, grounds: remaining(item.grounds, grounds) }));
  }

  #storedOf({ id }: PriceItem): PriceItem | undefined {
    return id ? this.#saved.find((one) => one.id === id) : undefined;
  }

  /** Something was typed at a price that isn't complete: no save takes it along. Its courts are chosen anew in any case. */
  get hasBegun(): boolean {
    return this.data.stadium_prices.some((item) => {
      if (isPriceSettingValid(item)) return false;
      const former = { ...(this.#storedOf(item) ?? blankItem()), grounds: item.grounds };
      return !compareStructural(this.toJson(rowOf(item)), this.toJson(rowOf(former)));
    });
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
    this.known = { ...this.known, grounds: saved };
    this.setAttr('grounds')(saved);
  }

  /** As they were saved from here: the servers may count them at once. */
  takeSavedGrounds(saved: GroundEntry[]) {
    this.takeGrounds(saved);
    this.sent = { ...(this.sent ?? this.known), ground_count: saved.length };
  }

  /** A colleague may have added some, or removed. */
  countGrounds() {
    const { grounds, ground_count } = this.known;
    if (Number(this.data.ground_count) === Number(ground_count))
      this.known = { ...this.known, ground_count: grounds.length };
    this.data.ground_count = grounds.length;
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

  /** The fields of a save: the complete items, in fen. An application names the minutes of full hours too. */
  toForm(hasMinutes = false) {
    const { has_vip, ground_count, is_half_time, stadium_prices } = this.outgoing;
    const items = stadium_prices.map((item) => ({
      ...item,
      ...(hasMinutes && { min_from: item.min_from ?? 0, min_to: item.min_to ?? 0 }),
      price: yuanToFen(item.price),
    }));
    return { has_vip, ground_count, is_half_time, stadium_prices: items.length ? JSON.stringify(items) : '' };
  }
}
