import { adoptIds, mergeEdits } from 'kovan-util/mergeEdits';
import { toYuanWithFen, yuanToFen } from 'kovan-util/money';
import { firstFailure, type Rule } from 'kovan-util/validate';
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

/**
 * Converts a record for the form, with prices in yuan. Leaves out lists that the record lacks, so that the
 * form keeps those that it already has.
 */
const toFormData = ({
  grounds,
  stadium_prices: items,
  ...fields
}: Partial<BusinessInfo>): Partial<BusinessInfo> => ({
  ...fields,
  ...(grounds?.length && { grounds }),
  ...(items && { stadium_prices: items.map(inYuan) }),
});

/**
 * Removes the ids of courts that the venue no longer has. If `grounds` is empty, the record came without
 * courts, so all ids are kept.
 */
const existingGrounds = (ids: number[], grounds: GroundEntry[]) =>
  grounds.length ? ids.filter((id) => grounds.some((ground) => ground.id === id)) : ids;

const sorted = (list?: number[]) => (list ?? []).map(Number).sort((one, other) => one - other);

/**
 * Converts a price for comparing and merging. The weekdays, the hours and the charge each become a single
 * value, so that a merge never mixes two versions of them.
 */
const toPriceRow = ({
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
type PriceRow = ReturnType<typeof toPriceRow>;

const toPriceItem = ({ weeks, hours: [hours], charge: [charge], ...row }: PriceRow): PriceItem => ({
  ...row,
  weeks: weeks ? weeks.split(',').map(Number) : [],
  ...hours!,
  ...charge!,
  // Set even if `undefined`, to overwrite the previous minutes.
  min_from: hours!.min_from,
  min_to: hours!.min_to,
});

/** Returns a key for a price's weekdays, hours and price type. It doesn't depend on the courts. */
const priceTermsKey = (item: PriceItem) => {
  const { weeks, hours, charge } = toPriceRow(item);
  return JSON.stringify([weeks, hours, charge[0]!.price_type]);
};

function priceText(row: PriceRow) {
  const { weeks, hour_from, hour_to, min_from, min_to, price, price_type } = toPriceItem(row);
  const hours = getDurationText(hour_from, hour_to, min_from, min_to);
  return `${getWeekText(weeks)} ${hours} ${price}元/${price_type === 1 ? '人' : '小时'}`;
}

interface Edits {
  has_vip: number;
  ground_count: number;
  is_half_time: number;
  stadium_prices: PriceRow[];
}

/** Form for a venue's courts, and for their prices by weekday and hour. */
export class BusinessInfoModel extends PageModel<BusinessInfo> {
  readonly rules: Rule<BusinessInfo>[] = [
    ...businessRules,
    // Passes if the record came without courts, because then there is nothing to compare the count with.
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

  /** The courts as stored on the servers. */
  get savedGrounds(): GroundEntry[] {
    return this.known.grounds;
  }

  override setData(record: BusinessInfo) {
    const known = { ...blank(), stadium_prices: [], ...toFormData(record) };
    super.setData({
      ...known,
      stadium_prices: known.stadium_prices.length ? known.stadium_prices : [blankItem()],
    });
    this.known = known;
  }

  override catchUp(record: Partial<BusinessInfo>, canAsk: boolean) {
    return super.catchUp({ ...this.known, ...toFormData(record) }, canAsk);
  }

  /**
   * The record to save, with complete prices only. If a saved price is incomplete in the form, its saved
   * version is sent instead.
   */
  protected override get payload(): BusinessInfo {
    const { grounds } = this.known;
    const data = toJS(this.data);
    const unmatchedSaved = this.#savedWithoutId;
    const findSaved = (item: PriceItem) => {
      if (item.id) return this.#savedById(item);
      // Match each saved price only once: several can have the same hours, for different courts.
      const at = unmatchedSaved.findIndex((one) => priceTermsKey(one) === priceTermsKey(item));
      return at < 0 ? undefined : unmatchedSaved.splice(at, 1)[0];
    };
    const items = data.stadium_prices.map((item) => {
      const saved = findSaved(item);
      return isPriceSettingValid(item) ? item : (saved ?? item);
    });
    return { ...data, grounds, stadium_prices: items.filter(isPriceSettingValid) };
  }

  /** Leaves out the courts, because they are saved separately, as soon as they change. */
  protected override editsOf({ has_vip, ground_count, is_half_time, stadium_prices }: BusinessInfo): Edits {
    const [vip, count, half] = [has_vip, ground_count, is_half_time].map(Number);
    return {
      has_vip: vip!,
      ground_count: count!,
      is_half_time: half!,
      stadium_prices: stadium_prices.filter((item) => item.id || isPriceSettingValid(item)).map(toPriceRow),
    };
  }

  /**
   * Gives a new price the id of the saved price with the same courts, times and type. There is never more
   * than one.
   */
  protected override matchNewRows(edits: Edits, { stadium_prices: present }: Edits): Edits {
    const identityOf = ({ weeks, grounds, hours, charge: [charge] }: PriceRow) =>
      JSON.stringify([weeks, grounds, hours, charge!.price_type]);
    const isSameRow = (row: PriceRow, other: PriceRow) => identityOf(row) === identityOf(other);
    return { ...edits, stadium_prices: adoptIds(edits.stadium_prices, present, isSameRow) };
  }

  protected override get currentEdits(): object {
    const { stadium_prices, ...fields } = this.data;
    const startedItems = stadium_prices.filter((item) => !compareStructural(this.toJson(item), blankItem()));
    return this.toJson({
      ...this.editsOf({ ...fields, stadium_prices: [] }),
      stadium_prices: startedItems.map(toPriceRow),
    });
  }

  /**
   * Updates the form, but keeps the existing price objects, so that fields that are open or being edited
   * aren't reset.
   */
  protected override applyEdits(
    { stadium_prices: rows, ...fields }: Edits,
    { grounds, stadium_prices: stored }: BusinessInfo,
  ) {
    const { data, known } = this;
    const unmatchedItems = new Set(data.stadium_prices);
    const savedWithoutId = this.#savedWithoutId;
    const isSameAs = (row: PriceRow) => (item: PriceItem) =>
      compareStructural(this.toJson({ ...row, ...toPriceRow(item), id: row.id }), row);
    // Also match a price whose courts were cleared in the form after it was saved.
    const isClearedVersion = (item: PriceItem, row: PriceRow) =>
      !isPriceSettingValid(item) &&
      priceTermsKey(item) === priceTermsKey(toPriceItem(row)) &&
      savedWithoutId.some(isSameAs(row));
    const matchesRow = (row: PriceRow) => (item: PriceItem) =>
      item.id ? item.id === row.id : isSameAs(row)(item) || isClearedVersion(item, row);
    const items = rows.map((row) => {
      const item = toPriceItem(row);
      item.grounds = existingGrounds(item.grounds, grounds);
      const shownItem = [...unmatchedItems].find(matchesRow(row));
      if (!shownItem) return item;
      unmatchedItems.delete(shownItem);
      if (isPriceSettingValid(shownItem)) return Object.assign(shownItem, item);
      const saved = this.#savedById(shownItem);
      // Fields that weren't edited take the latest saved values. The courts stay as chosen in the form.
      const now = saved && toPriceItem(mergeEdits(toPriceRow(saved), toPriceRow(shownItem), row));
      return Object.assign(shownItem, { ...now, id: item.id, grounds: shownItem.grounds });
    });
    const isStored = ({ id }: PriceItem) => stored.some((one) => one.id === id);
    const isLeft = (item: PriceItem) => isStored(item) || !this.#savedById(item);
    const incompleteItems = [...unmatchedItems].filter((item) => !isPriceSettingValid(item) && isLeft(item));
    // Treat a price that the servers no longer have as a new one. A save leaves out prices without courts, so
    // the servers delete them.
    for (const item of incompleteItems) if (!isStored(item)) item.id = 0;
    const all = [...items, ...incompleteItems];
    Object.assign(data, fields, { stadium_prices: all.length ? all : [blankItem()] });
    if (!compareStructural(grounds, known.grounds)) data.grounds = grounds;
  }

  get hasNewPrices(): boolean {
    return this.known.stadium_prices.some(({ id }) => !id);
  }

  /** The prices that this form sent last, even if the outcome is unknown, or else those that it loaded. */
  get #savedPrices(): PriceItem[] {
    return (this.sent ?? this.known).stadium_prices;
  }

  /**
   * Prices that this form has saved and whose ids aren't known yet. Courts that no longer exist are left out.
   */
  get #savedWithoutId(): PriceItem[] {
    const { grounds } = this.known;
    const items = this.#savedPrices.filter(({ id }) => !id);
    return items.map((item) => ({ ...item, grounds: existingGrounds(item.grounds, grounds) }));
  }

  #savedById({ id }: PriceItem): PriceItem | undefined {
    return id ? this.#savedPrices.find((one) => one.id === id) : undefined;
  }

  /**
   * Whether any incomplete price has been edited. A save would leave out these edits. Changes to its courts
   * are ignored, because the courts have to be chosen again anyway.
   */
  get hasIncompleteEdits(): boolean {
    return this.data.stadium_prices.some((item) => {
      if (isPriceSettingValid(item)) return false;
      const savedItem = { ...(this.#savedById(item) ?? blankItem()), grounds: item.grounds };
      return !compareStructural(this.toJson(toPriceRow(item)), this.toJson(toPriceRow(savedItem)));
    });
  }

  /** The price that `fault` is about, if any. */
  get faultyItem(): PriceItem | undefined {
    if (firstFailure(this.data, this.rules)?.field !== 'stadium_prices') return undefined;
    return firstFaultyPrice(this.data.stadium_prices);
  }

  pushPriceItem() {
    this.setAttr('stadium_prices')([...this.data.stadium_prices, blankItem()]);
  }

  /** Removes a price, unless it is the only one. */
  popPriceItem(index: number) {
    if (this.data.stadium_prices.length > 1) this.data.stadium_prices.splice(index, 1);
  }

  /** Changes fields of a price. A field that is set to `undefined` is no longer sent. */
  changePriceItem(item: PriceItem, fields: Partial<PriceItem>) {
    Object.assign(item, fields);
    this.hasUpdateData = true;
  }

  /** Clears the courts of every price. After the venue's courts have changed, they must be chosen again. */
  clearPriceGrounds() {
    for (const item of this.data.stadium_prices) this.changePriceItem(item, { grounds: [] });
  }

  setGrounds(saved: GroundEntry[]) {
    this.known = { ...this.known, grounds: saved };
    this.setAttr('grounds')(saved);
  }

  /**
   * Like `setGrounds`, for courts that this form has saved. The servers may have updated the court count at
   * the same time, so the new count is also stored in `sent`. Otherwise it would be mistaken for a
   * colleague's change.
   */
  setGroundsAfterSave(saved: GroundEntry[]) {
    this.setGrounds(saved);
    this.sent = { ...(this.sent ?? this.known), ground_count: saved.length };
  }

  /** Sets the court count to the number of saved courts. A colleague may have added or removed some. */
  updateGroundCount() {
    const { grounds, ground_count } = this.known;
    if (Number(this.data.ground_count) === Number(ground_count))
      this.known = { ...this.known, ground_count: grounds.length };
    this.data.ground_count = grounds.length;
  }

  /**
   * Returns as many courts as the court count specifies, adding new ones if needed. If the count is invalid
   * or above `cap`, shows a toast and returns `undefined`.
   */
  fitGrounds(cap = Number.POSITIVE_INFINITY): GroundEntry[] | undefined {
    const { ground_count } = this.data;
    const count = Number(ground_count);
    if (!isCount(ground_count) || !Number.isInteger(count)) this.toast('请先输入正确的片场总数');
    else if (count > cap) this.toast(`片场总数最多${cap}片`);
    else return fitGrounds(this.savedGrounds, count);
    return undefined;
  }

  /** Adjusts the courts to the court count. If the count isn't valid, shows a toast and returns false. */
  checkGrounds({ cap = Number.POSITIVE_INFINITY, marksChanged = true } = {}): boolean {
    const grounds = this.fitGrounds(cap);
    if (grounds) this.setAttr('grounds', marksChanged)(grounds);
    return Boolean(grounds);
  }

  /**
   * Returns the fields to save, with complete prices only, in fen. If `hasMinutes` is true, full hours are
   * sent with 0 minutes, which a venue's application to join the platform needs.
   */
  toForm(hasMinutes = false) {
    const { has_vip, ground_count, is_half_time, stadium_prices } = this.payload;
    const items = stadium_prices.map((item) => ({
      ...item,
      ...(hasMinutes && { min_from: item.min_from ?? 0, min_to: item.min_to ?? 0 }),
      price: yuanToFen(item.price),
    }));
    return { has_vip, ground_count, is_half_time, stadium_prices: items.length ? JSON.stringify(items) : '' };
  }
}
