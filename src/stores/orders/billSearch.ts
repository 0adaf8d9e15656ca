import { currentScope } from 'kovan-state/scope';
import { computed, observable } from 'mobx';
import { BillFilter, tabText } from './BillFilter';
import { AGNET, BELONG_DEFAULT, OWNER, orderTypes } from './codes';
import { billTimes, creationTime, playTime, toTimestampRange } from './presets';

declare module 'kovan-state/rootStore' {
  interface Stores {
    billSearch: BillSearchStore;
  }
}

const unpaid = -1;
const paidElsewhere = -2;

const statuses = ['全部', '未开始', '进行中', '已取消', '已结束'].map((label, value) => ({ value, label }));

const pay_types = [
  { value: 0, label: '全部' },
  { value: 4, label: '微信支付' },
  { value: 1, label: '场馆会员卡支付' },
  { value: 2, label: 'Kovan余额支付' },
  { value: unpaid, label: '未收款' },
  { value: paidElsewhere, label: '已收款/非平台交易' },
];

const settle_types = [
  { value: 0, label: '全部' },
  { value: orderTypes.plain, label: '普通订单' },
  { value: orderTypes.club, label: '俱乐部订单' },
  { value: orderTypes.whole, label: '包场订单' },
  { value: orderTypes.manual, label: '手动添加' },
  { value: orderTypes.idleHours, label: '闲置时间' },
  { value: orderTypes.addedHours, label: '新增时间' },
];

/** The filters of the order list. */
export class BillSearchStore extends BillFilter {
  protected readonly tabs = { 0: 'time', 1: 'status', 2: 'pay_type', 3: 'settle_type' };
  protected override pickerOptions = { fromYear: 2019 };
  readonly statuses = statuses;
  readonly pay_types = pay_types;
  readonly settle_types = settle_types;

  @observable accessor status = 0;
  @observable accessor settle_type = 0;

  protected get options() {
    return { time: this.times, status: statuses, pay_type: pay_types, settle_type: settle_types };
  }
  protected presets() {
    return billTimes();
  }
  protected get custom() {
    return this.times[this.time]!;
  }

  get time_text(): string {
    return this.custom.label;
  }
  get status_text(): string {
    return tabText(statuses, this.status, '订单状态');
  }
  get pay_type_text(): string {
    return tabText(pay_types, this.pay_type, '支付方式');
  }
  get settle_type_text(): string {
    return tabText(settle_types, this.settle_type, '订单类型');
  }

  /**
   * Returns a tap handler that selects a time preset. The list reloads only after the manager has confirmed
   * the range.
   */
  setTime(value: number) {
    return () => {
      this.time = value;
    };
  }
  setStatus(value: number) {
    return this.optionHandler('status', value);
  }
  setCreateType(value: number) {
    return this.optionHandler('settle_type', value);
  }
  submitCustomDate() {
    if (this.has_custom_date) this.listSubmitWithHide();
  }

  override resetSearchCondition() {
    super.resetSearchCondition();
    this.status = 0;
    this.settle_type = 0;
  }

  #times() {
    const { from, to } = toTimestampRange(this.custom);
    if (this.time === creationTime) return { created_time_start: from, created_time_end: to };
    return this.time === playTime ? { valid_time_start: from, valid_time_end: to } : {};
  }

  #placedBy(): number {
    if (this.pay_type === paidElsewhere || this.settle_type === orderTypes.manual) return AGNET;
    return this.settle_type ? OWNER : BELONG_DEFAULT;
  }

  /** Parameters of the list. Here `is_pay` is 0 for unpaid orders, 1 for paid ones and '' for both. */
  @computed get params() {
    const { pay_type, settle_type } = this;
    return {
      stadium_id: currentScope().venue,
      settle_type,
      deal_by: this.#placedBy(),
      is_pay: pay_type === 0 ? '' : pay_type === unpaid ? 0 : 1,
      bind_status: settle_type === orderTypes.addedHours ? 1 : -1,
      stage: this.status,
      ...this.#times(),
      channel_code: [...this.channels],
    };
  }
}
