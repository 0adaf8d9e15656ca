import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import { observable, observableRef } from 'mobx';
import { usualBoxFee, type WechatOrder } from '@/stores/payments/paymentService';
import { wechatPaid } from '@/stores/payments/wechatPaid';
import type { BoxRecord } from '@/stores/venue/boxService';

export interface BoxTerms {
  /** The name under which the payment runs, once at a time. */
  action: string;
  /** What is paid, and for whom. */
  subject: string;
  read: () => Promise<{ data: BoxRecord | null }>;
  order: (fee: number) => Promise<{ data: WechatOrder }>;
}

/** Something that is paid once, as one screen sees it. */
export class BoxPayment {
  /** Nothing until the servers have answered. */
  @observableRef accessor record: BoxRecord | undefined;
  @observableRef accessor failure: Failure | undefined;
  @observable accessor isLoading = false;
  #turn = 0;
  #isOpen = false;

  constructor(private readonly terms: BoxTerms) {}

  /** 0 also for a payment that hasn't reached the servers yet. */
  get id(): number {
    return Number(this.record?.id) || 0;
  }
  get fee(): number {
    return Number(this.record?.fee) || usualBoxFee;
  }
  get isPaid(): boolean {
    return this.id > 0 || rootStore.receipts.has(this.terms.subject);
  }
  get isPaying(): boolean {
    return rootStore.money.loading(this.terms.action);
  }

  /** Gives the function for when the screen goes. */
  open() {
    this.#isOpen = true;
    // Nobody any more is a sign-out: the screen is about to go.
    if (currentScope().user) this.load();
    return () => {
      this.#isOpen = false;
    };
  }

  load = async () => {
    const turn = ++this.#turn;
    this.isLoading = true;
    try {
      const record = await this.#read();
      if (turn === this.#turn) this.take(record);
    } catch (cause) {
      if (turn !== this.#turn) return;
      this.failure = Failure.from(cause);
      this.isLoading = false;
    }
  };

  async #read(): Promise<BoxRecord> {
    const { subject, read } = this.terms;
    const [{ data }] = await inScope(Promise.all([read(), rootStore.receipts.restore(subject)]));
    return data ?? {};
  }

  /** Answers that are still under way are older than this record. */
  protected take(record: BoxRecord) {
    this.#turn++;
    this.record = record;
    this.failure = undefined;
    this.isLoading = false;
    if (this.id > 0) rootStore.receipts.drop(this.terms.subject);
  }

  pay(): Promise<unknown> {
    const { action, subject, order } = this.terms;
    const { fee } = this;
    return rootStore.money.sendChange(action, {
      // A colleague may have paid since the screen opened.
      before: async () => {
        this.take(await this.#read());
        if (this.isPaid) throw new Failure('已支付，无需重复支付');
        if (this.fee !== fee) throw new Failure('金额已变化，请确认后再支付');
      },
      send: async () => {
        await wechatPaid(order(fee));
        rootStore.receipts.add(subject);
        return true as const;
      },
      done: '支付成功',
      reload: () => this.#isOpen && this.load(),
      once: {
        of: subject,
        act: '支付',
        records: '微信账单',
        found: async () => Number((await this.#read()).id) > 0 || undefined,
      },
    });
  }
}
