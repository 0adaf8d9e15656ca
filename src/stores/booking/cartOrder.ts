import type { Rule } from 'kovan-util/validate';

export const payTypes = ['未收款', '支付宝', '微信', '现金'];

/** Fields of a new order, under the server's names. */
export interface CartOrderData {
  stadium_id: number;
  ground_ids: number[];
  date: string;
  hour_start: number;
  hour_end: number;
  allow_bind: number | boolean;
  bind_rate: number;
  default_rate: number;
  selected_rate: number;
  enable_pin: boolean;
  show_pay: boolean;
  /** 1-based index into `payTypes`; -1 not chosen */
  pay_type: number;
  name: string;
  /** As shown in the form, with spaces; sent as digits only. */
  mobile: string;
  /** In fen. */
  preview_fee: number;
  /** How the booking came in: 1 by phone or WeChat, 2 through another booking platform; 0 not chosen */
  order_type: number;
  is_pay: number;
  auto_cancel: number;
  /** In yuan while the manager is typing, in fen when sent. */
  realfee: number | string;
  /**
   * The price from the previous preview, in fen. `realfee` is only overwritten if the price has changed since
   * then, because the manager may have edited it.
   */
  last_fee: number;
  /** Whether the venue has received the payment: 0 no, 1 yes, -1 not chosen */
  pay_status: number;
  card_id: number;
}

/** An order as it is sent, including the chosen period. */
interface OrderWithPeriod extends CartOrderData {
  hour_last: number;
  start_time: string;
  end_time: string;
}

export interface NewOrder extends OrderWithPeriod {
  /** In fen. */
  realfee: number;
}

/** Parameters for calculating the price of an order when paying with the membership card `id`. */
export interface CardPriceQuery extends OrderWithPeriod {
  id: number;
  /** In fen. */
  total: number;
}

export const blankOrder = (): CartOrderData => ({
  stadium_id: 0,
  ground_ids: [],
  date: '',
  hour_start: 0,
  hour_end: 0,
  allow_bind: false,
  bind_rate: 0,
  default_rate: 3,
  selected_rate: -1,
  enable_pin: true,
  show_pay: false,
  pay_type: -1,
  name: '',
  mobile: '',
  preview_fee: 0,
  order_type: 0,
  is_pay: 0,
  auto_cancel: 0,
  realfee: 0,
  last_fee: 0,
  pay_status: -1,
  card_id: 0,
});

const isChosen = (status: number) => status !== -1;

export const groundRule: Rule<CartOrderData> = {
  field: 'ground_ids',
  test: 'required',
  message: '请选择场地',
};

/** Rules for what the manager still has to fill in before the order can be placed. */
export const inputRules: readonly Rule<CartOrderData>[] = [
  groundRule,
  { field: 'pay_status', test: isChosen, message: '请选择“收款情况”' },
  { field: 'mobile', test: 'required', message: '请填写“订场球友手机号”' },
  { field: 'mobile', test: 'mobile', message: '请确认“订场球友手机号”是否填写正确' },
];

/** Shown if the price has changed since the manager last saw it. */
export const priceChangedText = '价格已更新，请核对后再提交';

export const feeTooHighText = '实收金额不能大于场地费用';

/** Returns the last checks before an order is sent. `totalFee` and `realfee` are in fen. */
export const checkoutRules = (totalFee: number): readonly Rule<CartOrderData>[] => [
  { field: 'mobile', test: 'required', message: '请填写联系电话' },
  { field: 'pay_status', test: isChosen, message: '请选择支付方式' },
  { field: 'realfee', test: (fee) => fee >= 0, message: '请输入正确的实收金额' },
  { field: 'realfee', test: (fee) => fee <= totalFee, message: feeTooHighText },
];
