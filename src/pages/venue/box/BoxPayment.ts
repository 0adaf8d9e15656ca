import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import { observable, observableRef } from 'mobx';
import { payByWechat } from '@/stores/payments/payByWechat';
import { defaultBoxFee, type WechatOrder } from '@/stores/payments/paymentService';
import type { BoxRecord } from '@/stores/venue/boxService';

export interface PaymentOptions {
  /** Name of the action, see `sendChange`. Only one payment with this name runs at a time. */
  action: string;
  /** Identifies what is being paid for, and for which venue or by which user, such as "box-deposit-12". */
  paymentKey: string;
  read: () => Promise<{ data: BoxRecord | null }>;
  order: (fee: number) => Promise<{ data: WechatOrder }>;
}

/** State of a one-off payment for the AI box. Each screen creates its own instance. */
export class BoxPayment {
  /** The payment's record, or `undefined` until it has loaded. */
  @observableRef accessor record: BoxRecord | undefined;
  @observableRef accessor failure: Failure | undefined;
  @observable accessor isLoading = false;
  #latestRequestId = 0;
  #isOpen = false;

  constructor(private readonly options: PaymentOptions) {}

  /**
   * Id of the payment's record. 0 if nothing was paid, or if the servers don't know about the payment yet.
   */
  get id(): number {
    return Number(this.record?.id) || 0;
  }
  get fee(): number {
    return Number(this.record?.fee) || defaultBoxFee;
  }
  get isPaid(): boolean {
    return this.id > 0 || rootStore.receipts.has(this.options.paymentKey);
  }
  get isPaying(): boolean {
    return rootStore.money.loading(this.options.action);
  }

  /** Loads the record. Returns the function to call when the screen closes. */
  open() {
    this.#isOpen = true;
    // Don't load after a sign-out: there is no user, and the screen is about to close.
    if (currentScope().user) this.load();
    return () => {
      this.#isOpen = false;
    };
  }

  load = async () => {
    const requestId = ++this.#latestRequestId;
    this.isLoading = true;
    try {
      const record = await this.#read();
      if (requestId === this.#latestRequestId) this.take(record);
    } catch (cause) {
      if (requestId !== this.#latestRequestId) return;
      this.failure = Failure.from(cause);
      this.isLoading = false;
    }
  };

  async #read(): Promise<BoxRecord> {
    const { paymentKey, read } = this.options;
    const [{ data }] = await ifSameVenue(Promise.all([read(), rootStore.receipts.restore(paymentKey)]));
    return data ?? {};
  }

  /** Shows the record and discards any response that is still in flight, because it is older. */
  protected take(record: BoxRecord) {
    this.#latestRequestId++;
    this.record = record;
    this.failure = undefined;
    this.isLoading = false;
    if (this.id > 0) rootStore.receipts.drop(this.options.paymentKey);
  }

  pay(): Promise<unknown> {
    const { action, paymentKey, order } = this.options;
    const { fee } = this;
    return rootStore.money.sendChange(action, {
      // Reloads the record first: a colleague may have paid since the screen opened.
      before: async () => {
        this.take(await this.#read());
        if (this.isPaid) throw new Failure('已支付，无需重复支付');
        if (this.fee !== fee) throw new Failure('金额已变化，请确认后再支付');
      },
      send: async () => {
        await payByWechat(order(fee));
        rootStore.receipts.add(paymentKey);
        return true as const;
      },
      successText: '支付成功',
      reload: () => this.#isOpen && this.load(),
      repeatGuard: {
        key: paymentKey,
        action: '支付',
        shownIn: '微信账单',
        findExisting: async () => Number((await this.#read()).id) > 0 || undefined,
      },
    });
  }
}
