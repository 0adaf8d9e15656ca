import type { RepeatGuard } from 'kovan-state/repeatGuard';
import { isRefusal } from 'kovan-util/apiResult';
import { now } from 'kovan-util/clock';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { toYuan, yuanToFen } from 'kovan-util/money';
import { filter, mobileFilter } from 'kovan-util/phone';
import { firstFailure } from 'kovan-util/validate';
import { notPaidText } from 'kovan-util/wechat';
import { computed, observable, observableRef, toJS } from 'mobx';
import { billService } from '@/stores/orders/billService';
import { afterOrderChange } from '@/stores/orders/changes';
import type { BillRecord } from '@/stores/orders/types';
import { payByWechat } from '@/stores/payments/payByWechat';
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

const previewDelay = 300;
/**
 * Delay before the cart is reset after an order, in milliseconds. Until then, the screen that placed the
 * order reads the result from the cart.
 */
const resetDelay = 1000;
const doubleTapWindow = 2000;

type PlacedOrder = Pick<CartStore, 'bill' | 'tickets'>;

/** Returns a key that identifies an order: there can be only one for the same player, time and courts. */
const orderKey = ({ mobile, start_time, end_time, ground_ids }: Omit<NewOrder, 'realfee'>) =>
  [mobile, start_time, end_time, ground_ids].join();
const paymentKey = ({ pay_type, pay_status, card_id, realfee }: NewOrder) =>
  [pay_type, pay_status, card_id, realfee].join();

/** The order for the selected courts, and its payment. */
export class CartStore extends CartGrounds {
  @observable accessor data = blankOrder();
  /** The order that was placed last, until the next reset. */
  @observableRef accessor bill: Partial<BillRecord> = {};
  @observableRef accessor tickets: unknown[] = [];
  /** When the last payment was started. */
  @observable accessor timestamp = 0;
  /**
   * Orders that were sent but whose outcome is unknown: maps the `orderKey` to the `paymentKey`. The value is
   * empty if the payment changed between two attempts, as either attempt may have succeeded.
   */
  readonly #unconfirmedOrders = new Map<string, string>();
  #previewTimer?: ReturnType<typeof setTimeout>;
  #resetTimer?: ReturnType<typeof setTimeout>;

  /** The order as entered so far, including the chosen period and courts. */
  get #order() {
    const { choice } = this;
    return { ...toJS(this.data), ...choice, hour_end: choice.hour_start + choice.hour_last };
  }

  get #groundNames() {
    return this.selectedList.map(({ ground }) => ground.name ?? '');
  }

  /**
   * Resolves to true if the servers already have this order, because an earlier attempt succeeded but its
   * response was lost. If this can't be checked, shows the error and resolves to `undefined`.
   */
  async isPlaced(): Promise<boolean | undefined> {
    const order = { ...this.#order, mobile: filter(this.data.mobile) };
    if (!this.#unconfirmedOrders.has(orderKey(order))) return false;
    return ignoreFailure(findOrder(order, this.#groundNames).then(Boolean, this.rejectWith));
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
    this.#unconfirmedOrders.clear();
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

  /** Updates the price preview. Call it whenever the courts or the period have changed. */
  updatePreviewFee() {
    clearTimeout(this.#previewTimer);
    if (this.selectedList.length) this.#previewTimer = setTimeout(() => this.#preview(), previewDelay);
    else this.data.preview_fee = 0;
  }

  async #preview() {
    const { choice } = this;
    try {
      const { data: fee } = await ifUnchanged(() => this.choice, billService.getBillPreviewCost(choice));
      this.data.preview_fee = fee;
      if (fee !== this.data.last_fee) this.data.realfee = toYuan(fee);
      this.data.last_fee = fee;
    } catch {
      // Keep the previous price: the server calculates the real one when the order is placed.
    }
  }

  /**
   * Resolves to the price in fen when paying with this membership card, without charging it. Rejects if the
   * courts or the time change before the response arrives.
   */
  prePay(cardId: number): Promise<number> {
    const request = { ...this.#order, id: cardId, total: this.totalFee };
    return this.baseFetch(`prepay.${JSON.stringify(request)}`, async () => {
      try {
        return (await ifUnchanged(() => this.choice, billService.postPrepayBillOrder(request))).data;
      } catch (cause) {
        return this.rejectWith(cause);
      }
    });
  }

  /**
   * Places the order. `check` runs just before the request and can prevent it by throwing, for example if the
   * chosen time has passed while a dialog was open.
   */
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
    const [key, payment] = [orderKey(request), paymentKey(request)];
    const placed = await this.sendChange('pay', {
      message: '正在保存中',
      successText: '下单成功~',
      send: async () => {
        check?.();
        const previousPayment = this.#unconfirmedOrders.get(key);
        this.#unconfirmedOrders.set(
          key,
          previousPayment === undefined || previousPayment === payment ? payment : '',
        );
        try {
          return await this.#placeOrder(request);
        } catch (cause) {
          // Restore the entry of the first attempt: that attempt may have succeeded, even though this one was
          // rejected.
          if (isRefusal(cause) && previousPayment !== undefined)
            this.#unconfirmedOrders.set(key, previousPayment);
          else if (isRefusal(cause)) this.#unconfirmedOrders.delete(key);
          throw cause;
        }
      },
      onSuccess: () => this.#unconfirmedOrders.clear(),
      reload: afterOrderChange,
      repeatGuard: {
        key: `order ${request.stadium_id}`,
        action: '订场',
        shownIn: '订单列表',
        findExisting: async () => {
          // Look for the order only if all attempts had the same payment. Otherwise, an order with the old
          // amount could be reported as this one.
          const bill =
            this.#unconfirmedOrders.get(key) === payment ? await findOrder(request, names) : undefined;
          return bill && { bill, tickets: [] };
        },
      },
    });
    this.#keepUntilReset(data, placed);
    callback?.();
    return placed;
  }

  async #placeOrder(request: NewOrder): Promise<PlacedOrder> {
    const { bill, tickets } = this;
    // A second tap before the reset: return the order that was already placed.
    if (bill.id) return { bill, tickets };
    const { data } = await billService.postCreateBill(request);
    return { bill: data?.bill ?? {}, tickets: data?.tickets ?? [] };
  }

  /** Keeps the placed order until the reset, unless the manager has already started another one. */
  #keepUntilReset(order: CartOrderData, placed: PlacedOrder) {
    if (this.data !== order) return;
    Object.assign(this, placed);
    clearTimeout(this.#resetTimer);
    this.#resetTimer = setTimeout(this.reset, resetDelay);
  }

  /**
   * Pays by WeChat for a club activity or a block booking, when the servers demand it after a save.
   * `repeatGuard` prevents paying twice. `callback` runs even if the manager has left the screen.
   */
  async tapPayActivity(
    order: Record<string, unknown>,
    callback?: () => unknown,
    repeatGuard: RepeatGuard = { key: 'payment', action: '支付', shownIn: '微信账单' },
  ): Promise<void> {
    const time = now().valueOf();
    if (this.loading('pay') || Math.abs(time - this.timestamp) < doubleTapWindow) {
      return this.reject(new Failure('正在支付中...', { busy: true }));
    }
    this.timestamp = time;
    await this.sendChange<unknown>('pay', {
      send: () => payByWechat({ data: order }),
      onSuccess: () => {
        this.toastSuccess('支付成功~');
        this.rootStore.alert.tapHideCartPay();
        callback?.();
      },
      // Show no message if the user has cancelled the payment.
      onRefused: ({ message }) => message === notPaidText,
      successText: '',
      repeatGuard,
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
