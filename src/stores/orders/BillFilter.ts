import { timeText } from 'kovan-stadium/time';
import { Base } from 'kovan-state/Base';
import { type Dayjs, dayjs, now } from 'kovan-util/clock';
import { isZeroDate } from 'kovan-util/date';
import { observable, observableRef } from 'mobx';
import { payChannels } from './codes';
import { type Choice, isValidTime, ofAllTime, rangeOf, type TimePreset } from './presets';

export interface ReloadableList {
  onHeaderRefresh(): unknown;
}

const pause = 200;

const cut = (label: string) => (label.length > 4 ? `${label.slice(0, 4)}...` : label);

/** The text of a filter tab: its name until something is chosen. */
export const tabText = (choices: readonly Choice[], value: number, name: string): string =>
  value === 0 ? name : cut(choices.find((one) => one.value === value)?.label ?? name);

/**
 * The filters and the search word of a list of orders: a row of tabs, each of which opens the panel with its
 * choices. The list asks here for its parameters and is reloaded from here.
 */
export abstract class BillFilter extends Base {
  /** The field behind each tab. */
  protected abstract readonly tabs: Readonly<Record<number, string>>;
  /** What there is to choose for each field. */
  protected abstract get choices(): Readonly<Record<string, readonly Choice[]>>;
  protected abstract presets(): TimePreset[];
  /** The preset whose two ends the manager picks. */
  protected abstract get custom(): TimePreset;
  protected timeForm = 'YYYY.MM.DD HH:mm';
  protected pickerOptions = {};

  @observable accessor type = 0;
  @observable accessor visible = false;
  @observable accessor time = 0;
  @observableRef accessor times: TimePreset[] = this.presets();
  @observable accessor pay_type = 0;
  @observable accessor search_key = '';
  /** The list of the search screen. */
  ref?: ReloadableList;
  listRef?: ReloadableList;
  #timer?: ReturnType<typeof setTimeout>;
  /** The conditions under which the list opened. */
  #opened: object = {};
  /** The period that the list showed when the panel opened. */
  #shown?: Pick<BillFilter, 'time' | 'times'>;

  isSet(tab: number): boolean {
    return Boolean((this as Record<string, unknown>)[this.tabs[tab]!]);
  }

  setType(tab = 0) {
    return () => {
      if (this.visible && tab === this.type) return this.hide();
      this.#shown ??= { time: this.time, times: this.times };
      this.visible = true;
      this.type = tab;
    };
  }
  /** A period that wasn't confirmed is taken back: the tabs say what the list shows. */
  hide() {
    Object.assign(this, this.#shown);
    this.#shown = undefined;
    this.visible = false;
  }

  /** Answers the tap on a choice: it counts at once. */
  protected choose(field: string, value: number) {
    return () => {
      Object.assign(this, { [field]: value });
      this.listSubmitWithHide();
    };
  }
  setPayType(value: number) {
    return this.choose('pay_type', value);
  }
  showAllTime() {
    this.choose('time', ofAllTime)();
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
    this.#shown = undefined;
    this.hide();
    this.submitList();
  }
  submit() {
    this.ref?.onHeaderRefresh();
  }
  refreshWithTimeout() {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(this.submit, pause);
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
    const { from } = rangeOf(this.custom);
    return isZeroDate(from) ? '开始时间' : dayjs(from).format(this.timeForm);
  }
  get time_to_text(): string {
    const { to } = rangeOf(this.custom);
    return isZeroDate(to) ? '结束时间' : dayjs(to).format(this.timeForm);
  }

  pickerFrom() {
    return this.#pick('from', now().subtract(2, 'month'));
  }
  pickerTo() {
    return this.#pick('to', now());
  }

  async #pick(end: 'from' | 'to', first: Dayjs) {
    const edited = this.custom;
    const defaultValue = rangeOf(edited)[end] || timeText(first);
    const picked = await this.rootStore.picker.datetime({
      ...this.pickerOptions,
      defaultValue,
      enableString: true,
    });
    const range = rangeOf({ ...edited, [end]: picked });
    if (range.from && range.to && range.from > range.to) {
      this.toast('“开始时间”不能大于“结束时间”');
      return;
    }
    this.times = this.times.map((one) => (one === edited ? { ...one, [end]: picked } : one));
  }

  resetCustomDate() {
    this.times = this.presets();
  }
  /** What is chosen, for `comeBackTo`. */
  get conditions(): object {
    const fields = ['times', 'search_key', ...Object.values(this.tabs)];
    return Object.fromEntries(fields.map((field) => [field, this[field as keyof this]]));
  }
  comeBackTo(list: ReloadableList, conditions: object) {
    this.hide();
    Object.assign(this, conditions);
    this.listRef = list;
  }
  /** For a list that opens, on that preset of time. */
  begin(time: number) {
    this.resetSearchCondition();
    if (this.times[time]) this.time = time;
    this.#opened = this.conditions;
  }
  /** Nobody has searched or chosen anything yet. */
  get isAsOpened(): boolean {
    const opened = Object.entries(this.#opened);
    return opened.length > 0 && opened.every(([field, value]) => this[field as keyof this] === value);
  }
  /** In words, all that keeps orders from the list. */
  get chosenText(): string {
    const { from, to } = rangeOf(this.custom);
    // A month ends with the first moment of the next one.
    const ends = [dayjs(from), dayjs(to).subtract(1, 'second')];
    const period = ends.map((end) => end.format('YYYY.MM.DD')).join('至');
    const words = Object.values(this.tabs).map((field) => {
      const value = this[field as keyof this];
      const label = value && this.choices[field]!.find((one) => one.value === value)?.label;
      return label && field === 'time' ? `${label} ${period}` : label;
    });
    return [this.search_key && `“${this.search_key}”`, ...words].filter(Boolean).join('，');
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
