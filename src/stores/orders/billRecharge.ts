import { currentScope } from 'kovan-state/scope';
import { observable } from 'mobx';
import { BillFilter, tabText } from './BillFilter';
import { rechargeTimes, toTimestampRange } from './presets';

declare module 'kovan-state/rootStore' {
  interface Stores {
    billRecharge: BillRechargeStore;
  }
}

const custom = 1;

const pay_types = [
  { value: 0, label: '全部' },
  { value: 4, label: '微信支付' },
];

const card_types = [
  { value: 0, label: '全部' },
  { value: 1, label: 'AI会员卡' },
  { value: 2, label: '馆长会员卡' },
];

/** Filters for the list of sold membership cards. */
export class BillRechargeFilter extends BillFilter {
  protected readonly tabs = { 0: 'time', 2: 'pay_type', 4: 'card_type' };
  protected override timeFormat = 'YYYY.MM.DD HH:mm:ss';
  readonly pay_types = pay_types;
  readonly card_types = card_types;

  /**
   * Value of the chosen option in `card_types`. Unlike the other filters, it stays selected until sign-out,
   * even when a list is opened again.
   */
  @observable accessor card_type = 0;

  protected get options() {
    return { time: this.times, pay_type: pay_types, card_type: card_types };
  }
  protected presets() {
    return rechargeTimes();
  }
  protected get custom() {
    return this.times[custom]!;
  }

  get time_text(): string {
    return this.time === custom ? this.custom.label : '时间';
  }
  get pay_type_text(): string {
    return tabText(pay_types, this.pay_type, '支付方式');
  }
  get card_type_text(): string {
    return tabText(card_types, this.card_type, '会员卡类型');
  }

  setTime(value: number) {
    return this.optionHandler('time', value);
  }
  setCardType(value: number) {
    return this.optionHandler('card_type', value);
  }
  submitCustomDate() {
    if (this.has_custom_date) this.setTime(custom)();
  }

  override resetUser() {
    super.resetUser();
    this.card_type = 0;
  }

  get getParams() {
    const { from, to } = toTimestampRange(this.custom);
    return {
      stadium_id: currentScope().venue,
      ...(this.time === custom && { from_time: from, to_time: to }),
      channel_code: this.channels.join(','),
      search_key: this.search_key,
      ...(this.card_type !== 0 && { card_cate: this.card_type === 1 ? 1 : 0 }),
    };
  }
}

export class BillRechargeStore extends BillRechargeFilter {
  /** Name of the order tab that was opened last. */
  @observable accessor route_name = 'Bill';

  setRouteName(name: string) {
    this.route_name = name;
  }
}
