import { FormBase } from 'kovan-state/FormBase';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { firstFailure } from 'kovan-util/validate';
import { observableRef, reaction } from 'mobx';
import { type BlockBookingRecord, blockService } from '@/stores/booking/blockService';
import { CardChoice } from '@/stores/members/CardChoice';
import { Follower } from './Follower';
import {
  type BlockForm,
  type BlockPeriod,
  blockRules,
  fieldsOf,
  formOf,
  gapRules,
  periodRules,
  timesOf,
} from './form';

/** The form of one block booking, with its card, its price and the check for clashes. */
export class BlockEditor extends FormBase<BlockForm> {
  readonly card = new CardChoice();
  /** 0 until the block has been saved. */
  id: number;
  /** What the server said last, in fen, and for which terms. */
  @observableRef accessor price: { fen: number; terms: string };
  /** The terms for which it didn't say. */
  @observableRef accessor unpriced = '';
  readonly #venue = currentScope().venue;
  readonly #pricing = new Follower(
    () => (firstFailure(this.data, blockRules) ? undefined : this.#terms),
    (stands) => this.#calMoney(stands),
  );
  readonly #clashCheck = new Follower(
    () => (firstFailure(this.data, gapRules) ? undefined : JSON.stringify(this.#place)),
    (stands) => this.#validStadiumGroundBlock(stands),
  );
  #stopLookUp: (() => void) | undefined;

  constructor(readonly record?: BlockBookingRecord) {
    super(formOf(record));
    this.id = record?.id ?? 0;
    if (this.isBound) this.card.state = 'loading';
    this.price = { fen: Number(record?.block_cost) || 0, terms: this.#terms };
  }

  /** A block that has its customer's number keeps it, and can be deleted. */
  get isBound() {
    return Boolean(this.record?.mobile);
  }

  /** All that a save sends but the id. */
  get fields() {
    const { state, held } = this.card;
    // A lookup that is slow or has failed doesn't take its card from a block.
    const card_id = Number(this.isBound && state !== 'known' ? this.record?.card_id : held.id) || 0;
    return { ...fieldsOf(this.data), stadium_id: this.#venue, card_id };
  }

  /** Whether the price is that of the form as it stands. */
  get priceState() {
    const terms = this.#terms;
    return terms === this.price.terms ? 'current' : terms === this.unpriced ? 'failed' : 'outdated';
  }

  /** Whether the price is one to quote: that of a whole period, as it stands. */
  get isPriced() {
    return this.priceState === 'current' && !firstFailure(this.data, periodRules);
  }

  /** Whether the price of a form that can be sent is still on its way. */
  get isPricing() {
    return this.priceState === 'outdated' && !firstFailure(this.data, blockRules);
  }

  /** What the price depends on. */
  get #terms() {
    const { customer, mobile, remark, ...terms } = this.fields;
    return JSON.stringify(terms);
  }

  get #place() {
    const { grounds, weeks } = this.data;
    return {
      stadium_id: this.#venue,
      ground_ids: [...grounds],
      block_week_days: [...weeks],
      ...timesOf(this.data),
    };
  }

  open() {
    this.#stopLookUp = reaction(
      () => this.data.mobile,
      (mobile) => this.card.lookUp(mobile, { id: this.id }),
      { fireImmediately: true },
    );
    this.#pricing.start();
    this.#clashCheck.start();
    // For their names; the picker asks again, and tells a failure.
    quietly(rootStore.ground.fetchListWithCache());
  }

  close() {
    this.#stopLookUp?.();
    this.#pricing.stop();
    this.#clashCheck.stop();
  }

  setPeriod(change: Partial<BlockPeriod>) {
    Object.assign(this.data, change);
  }

  priceAgain() {
    this.#pricing.askAgain();
  }

  async #calMoney(stands: () => boolean) {
    const terms = this.#terms;
    this.unpriced = '';
    const reply = await quietly(blockService.postPrice({ ...this.fields, id: this.id }));
    if (!stands()) return;
    if (reply) this.price = { fen: Number(reply.data) || 0, terms };
    else this.unpriced = terms;
  }

  /** Only tells: the server checks again when the block is saved. */
  async #validStadiumGroundBlock(stands: () => boolean) {
    const { stadium } = rootStore;
    try {
      await stadium.fetchWith('valid', {
        message: '校验中...',
        callback: () => blockService.getClash(this.#place),
      });
    } catch (cause) {
      if (stands()) stadium.rejectWith(cause);
    }
  }
}
