import { notice } from 'kovan-state/alerts';
import { catchUp } from 'kovan-state/catchUp';
import { FormBase } from 'kovan-state/FormBase';
import { findRow } from 'kovan-state/findRow';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, whileHere } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure, quietly } from 'kovan-util/failure';
import { filter, mobileFilter } from 'kovan-util/phone';
import { firstFailure } from 'kovan-util/validate';
import { compareStructural, observableRef, reaction, runInAction } from 'mobx';
import { type BlockBookingRecord, blockService, blockStatus } from '@/stores/booking/blockService';
import { newPrice } from '@/stores/booking/cartOrder';
import { CardChoice } from '@/stores/members/CardChoice';
import { Follower } from './Follower';
import {
  type BlockForm,
  type BlockPeriod,
  blockRules,
  editsOf,
  fieldsOf,
  formOf,
  gapRules,
  periodRules,
  timesOf,
} from './form';

const namesIn = ({ week_desc, clock_desc, ground_desc, effect_desc }: BlockBookingRecord) => ({
  customer: '客户名称',
  mobile: '绑定手机号',
  remark: '备注',
  is_exclude: ({ is_exclude }: { is_exclude: number }) => `排除法定节假日：${is_exclude ? '是' : '否'}`,
  card_id: ({ card_id }: { card_id: number }) => `会员卡：${card_id ? '有改动' : '无'}`,
  period: () => `包场信息：${[week_desc, clock_desc, ground_desc, effect_desc].join(' ')}`,
});

/** What the price depends on. */
function termsOf({ customer, mobile, remark, ...terms }: BlockEditor['fields']) {
  return JSON.stringify(terms);
}

/** The form of one block booking, with its card, its price and the check for clashes. */
export class BlockEditor extends FormBase<BlockForm> {
  /** The servers name the card that they would take now, and none that is used up. The block's own goes on paying. */
  readonly card = new CardChoice((named) => {
    const id = Number(this.record?.card_id) || 0;
    return !this.#keepsCustomer || named.id === id ? named : { id, balance: undefined, count: named.count };
  });
  /** The block that is changed, as it was read last. */
  @observableRef accessor record: BlockBookingRecord | undefined;
  /** All that a save sends but the id, as the servers have it. */
  @observableRef accessor known: BlockEditor['fields'];
  @observableRef accessor sent: BlockEditor['fields'] | undefined;
  /** 0 until the block has been saved. */
  id: number;
  /** What the server said last, in fen, and for which terms. */
  @observableRef accessor price: { fen: number; terms: string };
  /** The terms for which it didn't say. Where it won't, asking again is no use: the save tells why, or succeeds. */
  @observableRef accessor unpriced: { terms: string; isRefused: boolean } | undefined;
  readonly #venue = currentScope().venue;
  readonly #pricing = new Follower(
    () => (firstFailure(this.data, blockRules) ? undefined : this.#terms),
    (stands) => this.#calMoney(stands),
  );
  readonly #clashCheck = new Follower(
    () => (firstFailure(this.data, gapRules) ? undefined : JSON.stringify(this.#place)),
    (stands) => this.#validStadiumGroundBlock(stands),
  );
  #stopLookUp = () => {};

  constructor(record?: BlockBookingRecord) {
    super(formOf(record));
    this.record = record;
    this.id = record?.id ?? 0;
    if (record) this.card.state = 'loading';
    this.known = this.fields;
    this.price = { fen: Number(record?.block_cost) || 0, terms: this.#terms };
  }

  /** A block that has its customer's number keeps it, and can be deleted. */
  get isBound() {
    return Boolean(this.record?.mobile);
  }

  /** It is for whom it was saved. Without a number that is its maker. */
  get #keepsCustomer() {
    return this.record && filter(this.record.mobile) === filter(this.data.mobile);
  }

  /** All that a save sends but the id. */
  get fields() {
    const { state, held } = this.card;
    // A lookup that is slow or has failed doesn't take its card from a block.
    const card_id = Number(this.#keepsCustomer && state !== 'known' ? this.record?.card_id : held.id) || 0;
    return { ...fieldsOf(this.data), stadium_id: this.#venue, card_id };
  }

  /** Whether the price is that of the form as it stands. */
  get priceState() {
    const terms = this.#terms;
    if (terms === this.price.terms) return 'current';
    if (terms !== this.unpriced?.terms) return 'outdated';
    return this.unpriced.isRefused ? 'refused' : 'failed';
  }

  /** Whether the price is one to quote: that of a whole period, as it stands. */
  get isPriced() {
    return this.priceState === 'current' && !firstFailure(this.data, periodRules);
  }

  /**
   * Why the chosen card can't pay all of it. It only tells: a save leaves out what clashes. One that pays for the block
   * already has paid a part.
   */
  get cardRefusal(): string | undefined {
    const { id, balance } = this.card.held;
    const isNew = id > 0 && id !== this.known.card_id;
    const isShort = balance !== undefined && this.price.fen > balance;
    return isNew && this.isPriced && isShort ? '会员卡余额不足' : undefined;
  }

  /** Whether the price of a form that can be sent is still on its way. */
  get isPricing() {
    return this.priceState === 'outdated' && !firstFailure(this.data, blockRules);
  }

  get #terms() {
    return termsOf(this.fields);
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
    this.#stopLookUp();
    this.#pricing.stop();
    this.#clashCheck.stop();
  }

  setPeriod(change: Partial<BlockPeriod>) {
    Object.assign(this.data, change);
  }

  priceAgain() {
    this.#pricing.askAgain();
  }

  /**
   * For `before` of a save: what wasn't touched here follows what others have changed meanwhile. What the block then
   * costs the manager has seen, or it costs that already; anything else he sees first, and saves once more.
   */
  async catchUp(): Promise<boolean> {
    const terms = this.#terms;
    const now = await whileHere(this.#read());
    // The servers may tell of a block as it was until its change is paid.
    const [present, read] = [now, this.record].map((block) => editsOf(this.#fieldsOf(block)));
    if (!compareStructural(present, read) && !(await this.#follow(now))) return false;
    if ([terms, termsOf(this.known)].includes(this.#terms)) return true;
    notice({
      title: '包场刚刚有改动',
      contentText: '请核对时间、场地和价格后再保存',
      alertText: '我知道了',
    });
    return false;
  }

  /** For `before` of a save too: a card pays at once, and somebody may have raised the price since it showed. */
  async isPriceShown(): Promise<boolean> {
    const { fields, price } = this;
    const terms = this.#terms;
    // Where only words are changed, it costs what it did.
    if (!fields.card_id || terms === termsOf(this.known)) return true;
    const { data } = await whileHere(blockService.postPrice({ ...fields, id: this.id }));
    this.price = { fen: Number(data) || 0, terms };
    if (price.fen === this.price.fen) return true;
    toastInfo(newPrice);
    return false;
  }

  async #follow(now: BlockBookingRecord): Promise<boolean> {
    const present = this.#fieldsOf(now);
    const mine = editsOf(this.fields);
    const form = { known: editsOf(this.known), sent: editsOf(this.sent ?? this.known), data: mine };
    if (!(await catchUp(form, editsOf(present), namesIn(now)))) return false;
    const { period, card_id, ...rest } = form.data;
    runInAction(() => {
      const moved = period === mine.period ? {} : formOf(now);
      Object.assign(this.data, moved, rest, { mobile: mobileFilter(rest.mobile) });
      this.record = now;
      this.known = present;
      this.sent = undefined;
    });
    if (card_id !== this.fields.card_id) this.card.load();
    // The list beneath is as old as the form was.
    rootStore.stadiumBookingWhole.refreshList();
    return true;
  }

  #fieldsOf(block?: BlockBookingRecord) {
    return { ...fieldsOf(formOf(block)), stadium_id: this.#venue, card_id: Number(block?.card_id) || 0 };
  }

  async #read() {
    const query = { stadium_id: this.#venue, search_key: filter(this.record?.mobile) };
    const rows = (page: number) => blockService.getBlocks({ ...query, page }).then(({ data }) => data);
    const block = await findRow(this.id, rows);
    if (Number(block.status) === blockStatus.cancelled) throw new Failure('该包场已取消');
    return block;
  }

  async #calMoney(stands: () => boolean) {
    const terms = this.#terms;
    this.unpriced = undefined;
    try {
      const { data } = await blockService.postPrice({ ...this.fields, id: this.id });
      if (stands()) this.price = { fen: Number(data) || 0, terms };
    } catch (cause) {
      if (stands()) this.unpriced = { terms, isRefused: isRefusal(cause) };
    }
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
