import { timeText } from 'kovan-stadium/time';
import { Base } from 'kovan-state/Base';
import { type Dayjs, dayjs, now } from 'kovan-util/clock';
import { isZeroDate } from 'kovan-util/date';
import { observable, observableRef } from 'mobx';
import { payChannels } from './codes';
import { allTime, type FilterOption, isValidTime, type TimePreset, toTimestampRange } from './presets';

export interface ReloadableList {
  onHeaderRefresh(): unknown;
}

const typingPause = 200;

const shorten = (label: string) => (label.length > 4 ? `${label.slice(0, 4)}...` : label);

/** Returns the label of a filter tab: the chosen option, or the tab's name if nothing is chosen. */
export const tabText = (options: readonly FilterOption[], value: number, name: string): string =>
  value === 0 ? name : shorten(options.find((one) => one.value === value)?.label ?? name);

/**
 * Filters and search text of a list of orders. Each tab opens a panel with its options. The list reads its
 * parameters from here and is reloaded from here.
 */
export abstract class BillFilter extends Base {
  /** Maps the index of each tab to the field that the tab sets. */
  protected abstract readonly tabs: Readonly<Record<number, string>>;
  /** Options in the panel of each tab. The keys are the fields that the tabs set. */
  protected abstract get options(): Readonly<Record<string, readonly FilterOption[]>>;
  protected abstract presets(): TimePreset[];
  /** The preset whose start and end the manager picks. */
  protected abstract get custom(): TimePreset;
  protected timeFormat = 'YYYY.MM.DD HH:mm';
  protected pickerOptions = {};

  @observable accessor type = 0;
  @observable accessor visible = false;
  @observable accessor time = 0;
  @observableRef accessor times: TimePreset[] = this.presets();
  @observable accessor pay_type = 0;
  @observable accessor search_key = '';
  /** The list on the search screen. `listRef` is the one below the filter tabs. */
  ref?: ReloadableList;
  listRef?: ReloadableList;
  #timer?: ReturnType<typeof setTimeout>;
  /** The filters and search text with which the list was opened. */
  #initialConditions: object = {};
  /** Period that was applied when the panel was opened. `hide` restores it. */
  #appliedPeriod?: Pick<BillFilter, 'time' | 'times'>;

  isSet(tab: number): boolean {
    return Boolean((this as Record<string, unknown>)[this.tabs[tab]!]);
  }

  setType(tab = 0) {
    return () => {
      if (this.visible && tab === this.type) return this.hide();
      this.#appliedPeriod ??= { time: this.time, times: this.times };
      this.visible = true;
      this.type = tab;
    };
  }
  /** Closes the panel. A period that wasn't confirmed is discarded, so that the tabs match the list. */
  hide() {
    Object.assign(this, this.#appliedPeriod);
    this.#appliedPeriod = undefined;
    this.visible = false;
  }

  /** Returns the tap handler of an option, which applies the option immediately. */
  protected optionHandler(field: string, value: number) {
    return () => {
      Object.assign(this, { [field]: value });
      this.listSubmitWithHide();
    };
  }
  setPayType(value: number) {
    return this.optionHandler('pay_type', value);
  }
  showAllTime() {
    this.optionHandler('time', allTime)();
  }

  setRef(list?: ReloadableList) {
    this.ref = list;
  }
  setListRef(list?: ReloadableList) {
    this.listRef = list;
  }
  submitList() {
    this.listRef?.onHeaderRefresh();
  }
  listSubmitWithHide() {
    this.#appliedPeriod = undefined;
    this.hide();
    this.submitList();
  }
  submit() {
    this.ref?.onHeaderRefresh();
  }
  refreshWithTimeout() {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(this.submit, typingPause);
  }
  setSearchKey(text = '') {
    this.search_key = text;
  }

  get has_custom_date(): boolean {
    return Boolean(this.custom.from && this.custom.to);
  }
  get isFromValidDate(): boolean {
    return isValidTime(this.custom.from);
  }
  get isToValidDate(): boolean {
    return isValidTime(this.custom.to);
  }
  get time_from_text(): string {
    const { from } = toTimestampRange(this.custom);
    return isZeroDate(from) ? '开始时间' : dayjs(from).format(this.timeFormat);
  }
  get time_to_text(): string {
    const { to } = toTimestampRange(this.custom);
    return isZeroDate(to) ? '结束时间' : dayjs(to).format(this.timeFormat);
  }

  pickerFrom() {
    return this.#pick('from', now().subtract(2, 'month'));
  }
  pickerTo() {
    return this.#pick('to', now());
  }

  async #pick(end: 'from' | 'to', fallback: Dayjs) {
    const preset = this.custom;
    const defaultValue = toTimestampRange(preset)[end] || timeText(fallback);
    const picked = await this.rootStore.picker.datetime({
      ...this.pickerOptions,
      defaultValue,
      enableString: true,
    });
    const range = toTimestampRange({ ...preset, [end]: picked });
    if (range.from && range.to && range.from > range.to) {
      this.toast('“开始时间”不能大于“结束时间”');
      return;
    }
    this.times = this.times.map((one) => (one === preset ? { ...one, [end]: picked } : one));
  }

  resetCustomDate() {
    this.times = this.presets();
  }
  /** The current filters and search text. `restore` applies them again. */
  get conditions(): object {
    const fields = ['times', 'search_key', ...Object.values(this.tabs)];
    return Object.fromEntries(fields.map((field) => [field, this[field as keyof this]]));
  }
  restore(list: ReloadableList, conditions: object) {
    this.hide();
    Object.assign(this, conditions);
    this.listRef = list;
  }
  /** Resets the filters for a newly opened list. `time` is the index of its time preset. */
  initFilters(time: number) {
    this.resetSearchCondition();
    if (this.times[time]) this.time = time;
    this.#initialConditions = this.conditions;
  }
  /** Whether filters and search text are still the same as when the list was opened. */
  get isUnchanged(): boolean {
    const initial = Object.entries(this.#initialConditions);
    return initial.length > 0 && initial.every(([field, value]) => this[field as keyof this] === value);
  }
  /** Describes all active filters, including the search text. */
  get filterSummary(): string {
    const { from, to } = toTimestampRange(this.custom);
    // Show the last day of the range: a month's range ends at the first moment of the next month.
    const ends = [dayjs(from), dayjs(to).subtract(1, 'second')];
    const period = ends.map((end) => end.format('YYYY.MM.DD')).join('至');
    const labels = Object.values(this.tabs).map((field) => {
      const value = this[field as keyof this];
      const label = value && this.options[field]!.find((one) => one.value === value)?.label;
      return label && field === 'time' ? `${label} ${period}` : label;
    });
    return [this.search_key && `“${this.search_key}”`, ...labels].filter(Boolean).join('，');
  }
  resetSearchCondition() {
    this.hide();
    this.time = 0;
    this.pay_type = 0;
    this.search_key = '';
    this.resetCustomDate();
  }
  resetUser() {
    clearTimeout(this.#timer);
    this.resetSearchCondition();
  }

  protected get channels(): readonly string[] {
    return payChannels[this.pay_type] ?? [];
  }
}
