import type { Once } from 'kovan-state/doubts';
import { isRefusal } from 'kovan-util/apiResult';
import { now } from 'kovan-util/clock';
import { Failure, quietly } from 'kovan-util/failure';
import { toYuan, yuanToFen } from 'kovan-util/money';
import { filter, mobileFilter } from 'kovan-util/phone';
import { whileAsked } from 'kovan-util/question';
import { firstFailure } from 'kovan-util/validate';
import { notPaid } from 'kovan-util/wechat';
import { computed, observable, observableRef, toJS } from 'mobx';
import { billService } from '@/stores/orders/billService';
import { afterOrderChange } from '@/stores/orders/changes';
import type { BillRecord } from '@/stores/orders/types';
import { wechatPaid } from '@/stores/payments/wechatPaid';
import { CartGrounds } from './CartGrounds';
import {
  blankOrder,
  type CartOrderData,
  checkoutRules,
  inputRules,
  type NewOrder,
  payTypes,
} from './cartOrder';
import { findOrder } from './findOrder';

declare module 'kovan-state/rootStore' {
  interface Stores {
    cart: CartStore;
  }
}

const previewPause = 300;
/** The screen that placed the order still reads it. */
const resetPause = 1000;
const doubleTap = 2000;

type Placed = Pick<CartStore, 'bill' | 'tickets'>;

/** What only one order can be for. */
const placeOf = ({ mobile, start_time, end_time, ground_ids }: Omit<NewOrder, 'realfee'>) =>
  [mobile, start_time, end_time, ground_ids].join();
const paymentOf = ({ pay_type, pay_status, card_id, realfee }: NewOrder) =>
  [pay_type, pay_status, card_id, realfee].join();

/** The order that is made of the picked grounds, and its payment. */
export class CartStore extends CartGrounds {
  @observable accessor data = blankOrder();
  /** The order that was placed last, until the next reset. */
  @observableRef accessor bill: Partial<BillRecord> = {};
  @observableRef accessor tickets: unknown[] = [];
  /** When the last payment was started. */
  @observable accessor timestamp = 0;
  /**
   * How an order was to be paid that has had no clear answer, by its player, time and grounds. Nothing once that has
   * changed between two tries: nobody knows then which one stands.
   */
  readonly #inDoubt = new Map<string, string>();
  #previewTimer?: ReturnType<typeof setTimeout>;
  #resetTimer?: ReturnType<typeof setTimeout>;

  /** The order as it stands, for the period that is chosen now. */
  get #order() {
    const { choice } = this;
    return { ...toJS(this.data), ...choice, hour_end: choice.hour_start + choice.hour_last };
  }

  get #groundNames() {
    return this.selectedList.map(({ ground }) => ground.name ?? '');
  }

  /**
   * Whether the servers have this order already, from a try that had no clear answer. Nothing while that can't be
   * looked up, which is told.
   */
  async isPlaced(): Promise<boolean | undefined> {
    const order = { ...this.#order, mobile: filter(this.data.mobile) };
    if (!this.#inDoubt.has(placeOf(order))) return false;
    return quietly(findOrder(order, this.#groundNames).then(Boolean, this.rejectWith));
  }

  @computed get pay_type_text(): string {
    return payTypes[this.data.pay_type - 1] ?? '请选择';
  }
  @computed get can_submit(): boolean {
    return this.getCanSubmitInfo().value;
  }

  getCanSubmitInfo(): { value: boolean; message: string } {
    const failure = firstFailure({ ...this.data, ground_ids: this.selectedGroundIds }, inputRules);
    return { value: !failure, message: failure?.message ?? '' };
  }

  removeAll() {
    this.selectedList = [];
    this.updatePreviewFee();
  }

  reset() {
    clearTimeout(this.#resetTimer);
    clearTimeout(this.#previewTimer);
    this.data = blankOrder();
    this.selectedList = [];
    this.bill = {};
    this.tickets = [];
    this.rootStore.ground?.setEnableList({});
  }
  resetVenue() {
    this.reset();
    this.#inDoubt.clear();
  }

  setMobile(text: string) {
    this.data.mobile = mobileFilter(text);
  }
  setDataAttr<K extends keyof CartOrderData>(name: K) {
    return (value: CartOrderData[K]) => {
      this.data[name] = value;
    };
  }
  selectPinByDefaultRate() {
    this.data.selected_rate = this.data.default_rate;
  }
  togglePin() {
    this.data.enable_pin = !this.data.enable_pin;
  }

  /** To be called whenever grounds or period have changed. */
  updatePreviewFee() {
    clearTimeout(this.#previewTimer);
    if (this.selectedList.length) this.#previewTimer = setTimeout(() => this.#preview(), previewPause);
    else this.data.preview_fee = 0;
  }

  async #preview() {
    const { choice } = this;
    try {
      const { data: fee } = await whileAsked(() => this.choice, billService.getBillPreviewCost(choice));
      this.data.preview_fee = fee;
      if (fee !== this.data.last_fee) this.data.realfee = toYuan(fee);
      this.data.last_fee = fee;
    } catch {
      // The former price stays; the server works out the real one with the order.
    }
  }

  /** What a membership card pays for the grounds, in fen. The answer counts only for the present choice. */
  prePay(cardId: number): Promise<number> {
    const request = { ...this.#order, id: cardId, total: this.totalFee };
    return this.baseFetch(`prepay.${JSON.stringify(request)}`, async () => {
      try {
        return (await whileAsked(() => this.choice, billService.postPrepayBillOrder(request))).data;
      } catch (cause) {
        return this.rejectWith(cause);
      }
    });
  }

  /** Places the order. `check` may refuse it at the last moment: a question before it may have stood for hours. */
  async tapPay(callback?: () => unknown, check?: () => unknown) {
    const { data, totalFee } = this;
    const realfee = yuanToFen(data.realfee || 0);
    const failure = firstFailure({ ...data, realfee }, checkoutRules(totalFee));
    if (failure) return this.rejectWith(failure.message);
    const request = {
      ...this.#order,
      realfee,
      is_pay: data.pay_status === 1 ? 1 : data.is_pay,
      allow_bind: data.enable_pin ? 1 : 0,
      mobile: filter(data.mobile),
    };
    const names = this.#groundNames;
    const [place, payment] = [placeOf(request), paymentOf(request)];
    const placed = await this.sendChange('pay', {
      message: '正在保存中',
      done: '下单成功~',
      send: async () => {
        check?.();
        const before = this.#inDoubt.get(place);
        this.#inDoubt.set(place, before === undefined || before === payment ? payment : '');
        try {
          return await this.#place(request);
        } catch (cause) {
          // That a second one was refused says nothing of the first.
          if (isRefusal(cause) && before !== undefined) this.#inDoubt.set(place, before);
          else if (isRefusal(cause)) this.#inDoubt.delete(place);
          throw cause;
        }
      },
      after: () => this.#inDoubt.clear(),
      reload: afterOrderChange,
      once: {
        of: `order ${request.stadium_id}`,
        act: '订场',
        records: '订单列表',
        found: async () => {
          // One with another amount would be told as done, and stay as it was.
          const bill = this.#inDoubt.get(place) === payment ? await findOrder(request, names) : undefined;
          return bill && { bill, tickets: [] };
        },
      },
    });
    this.#keep(data, placed);
    callback?.();
    return placed;
  }

  async #place(request: NewOrder): Promise<Placed> {
    const { bill, tickets } = this;
    // A second tap that comes before the reset finds the order placed.
    if (bill.id) return { bill, tickets };
    const { data } = await billService.postCreateBill(request);
    return { bill: data?.bill ?? {}, tickets: data?.tickets ?? [] };
  }

  /** Whoever didn't wait may have begun another order. */
  #keep(order: CartOrderData, placed: Placed) {
    if (this.data !== order) return;
    Object.assign(this, placed);
    clearTimeout(this.#resetTimer);
    this.#resetTimer = setTimeout(this.reset, resetPause);
  }

  /**
   * Pays through WeChat what the server asked for when something was saved, which `once` names. What the callback
   * does happens wherever the manager is by then.
   */
  async tapPayActivity(
    order: Record<string, unknown>,
    callback?: () => unknown,
    once: Once = { of: 'payment', act: '支付', records: '微信账单' },
  ): Promise<void> {
    const time = now().valueOf();
    if (this.loading('pay') || Math.abs(time - this.timestamp) < doubleTap) {
      return this.reject(new Failure('正在支付中...', { busy: true }));
    }
    this.timestamp = time;
    await this.sendChange<unknown>('pay', {
      send: () => wechatPaid({ data: order }),
      after: () => {
        this.toastSuccess('支付成功~');
        this.rootStore.alert.tapHideCartPay();
        callback?.();
      },
      // Whoever has cancelled knows it.
      refused: ({ message }) => message === notPaid,
      done: '',
      once,
    });
  }

  showPay({ fee = this.totalFee, callback }: { fee?: number; callback?: (type: number) => unknown } = {}) {
    const next = callback ?? (() => this.tapPay());
    this.rootStore.payDialog.setFee(fee).setCallback(next).show();
  }
  hidePay() {
    this.rootStore.payDialog.hide();
  }
}
