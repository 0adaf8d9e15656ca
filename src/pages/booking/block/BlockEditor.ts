import { notice } from 'kovan-state/alerts';
import { catchUp } from 'kovan-state/catchUp';
import { FormBase } from 'kovan-state/FormBase';
import { findRow } from 'kovan-state/findRow';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameScreen } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { filter, mobileFilter } from 'kovan-util/phone';
import { firstFailure } from 'kovan-util/validate';
import { compareStructural, observableRef, reaction, runInAction } from 'mobx';
import { type BlockBookingRecord, blockService, blockStatus } from '@/stores/booking/blockService';
import { priceChangedText } from '@/stores/booking/cartOrder';
import { CardChoice } from '@/stores/members/CardChoice';
import { AutoRequest } from './AutoRequest';
import {
  type BlockForm,
  type BlockPeriod,
  blockRules,
  editsOf,
  fieldsOf,
  formOf,
  periodRules,
  requiredRules,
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

/** Returns everything that the price depends on as one string, which is easy to compare. */
function priceKeyOf({ customer, mobile, remark, ...terms }: BlockEditor['fields']) {
  return JSON.stringify(terms);
}

/**
 * The form for a block booking: the same courts at the same hours every week. Also looks up the card that
 * pays, loads the price and checks whether the courts are free.
 */
export class BlockEditor extends FormBase<BlockForm> {
  /**
   * The membership card that pays. The servers suggest one that isn't used up, but a saved block keeps its
   * own card as long as the customer stays the same.
   */
  readonly card = new CardChoice((suggested) => {
    const id = Number(this.record?.card_id) || 0;
    return !this.#keepsCustomer || suggested.id === id
      ? suggested
      : { id, balance: undefined, count: suggested.count };
  });
  /** The block being edited, as last read from the servers; `undefined` for a new one. */
  @observableRef accessor record: BlockBookingRecord | undefined;
  /** The `fields` as they were last loaded or saved. */
  @observableRef accessor known: BlockEditor['fields'];
  @observableRef accessor sent: BlockEditor['fields'] | undefined;
  /** 0 until the block has been saved. */
  id: number;
  /**
   * The last price from the server, in fen. `terms` contains everything that this price depends on, as
   * returned by `priceKeyOf`.
   */
  @observableRef accessor price: { fen: number; terms: string };
  /**
   * Set if the price for these `terms` couldn't be loaded. If `isRefused`, the servers have rejected the
   * request, and another one won't help. The manager can save the block anyway: that shows the reason, or
   * succeeds.
   */
  @observableRef accessor failedPrice: { terms: string; isRefused: boolean } | undefined;
  readonly #venue = currentScope().venue;
  readonly #pricing = new AutoRequest(
    () => (firstFailure(this.data, blockRules) ? undefined : this.#terms),
    (isCurrent) => this.#calMoney(isCurrent),
  );
  readonly #clashCheck = new AutoRequest(
    () => (firstFailure(this.data, requiredRules) ? undefined : JSON.stringify(this.#clashQuery)),
    (isCurrent) => this.#validStadiumGroundBlock(isCurrent),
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

  /**
   * Whether the saved block has a customer's phone number. Only such a block can be deleted, and its number
   * can't be changed.
   */
  get hasMobile() {
    return Boolean(this.record?.mobile);
  }

  /**
   * Whether a saved block is still for the same customer. Without a phone number, it is for the manager who
   * created it.
   */
  get #keepsCustomer() {
    return this.record && filter(this.record.mobile) === filter(this.data.mobile);
  }

  /** The fields that are sent when the form is saved, without the id. */
  get fields() {
    const { state, chosen } = this.card;
    // While the customer's cards are loading or couldn't be loaded, the block keeps its card.
    const card_id = Number(this.#keepsCustomer && state !== 'known' ? this.record?.card_id : chosen.id) || 0;
    return { ...fieldsOf(this.data), stadium_id: this.#venue, card_id };
  }

  /**
   * 'current' if `price` is for the form as it is now. Otherwise 'outdated' (no response yet), 'refused'
   * (another request won't help) or 'failed' (another request may help).
   */
  get priceState() {
    const terms = this.#terms;
    if (terms === this.price.terms) return 'current';
    if (terms !== this.failedPrice?.terms) return 'outdated';
    return this.failedPrice.isRefused ? 'refused' : 'failed';
  }

  /** Whether `price` is up to date, and the courts, times and dates in the form are complete. */
  get hasCurrentPrice() {
    return this.priceState === 'current' && !firstFailure(this.data, periodRules);
  }

  /**
   * Why the chosen card can't pay the whole price. This is only a warning: saving leaves out clashing times,
   * so the block may cost less. The block's current card never triggers this warning, because it has already
   * paid part of the price.
   */
  get cardWarning(): string | undefined {
    const { id, balance } = this.card.chosen;
    const isNew = id > 0 && id !== this.known.card_id;
    const isShort = balance !== undefined && this.price.fen > balance;
    return isNew && this.hasCurrentPrice && isShort ? '会员卡余额不足' : undefined;
  }

  /** Whether the price of a valid form is still loading. */
  get isPriceLoading() {
    return this.priceState === 'outdated' && !firstFailure(this.data, blockRules);
  }

  get #terms() {
    return priceKeyOf(this.fields);
  }

  get #clashQuery() {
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
    // Loads the courts' names. A failure is ignored here: the picker loads them again and reports it.
    ignoreFailure(rootStore.ground.fetchListWithCache());
  }

  close() {
    this.#stopLookUp();
    this.#pricing.stop();
    this.#clashCheck.stop();
  }

  setPeriod(change: Partial<BlockPeriod>) {
    Object.assign(this.data, change);
  }

  reloadPrice() {
    this.#pricing.requestAgain();
  }

  /**
   * Called before a save. Merges in what others have saved, except for the fields that were edited here.
   * Resolves to false if the manager has to check the form first, for example because of a price that they
   * haven't seen yet.
   */
  async catchUp(): Promise<boolean> {
    const terms = this.#terms;
    const now = await ifSameScreen(this.#read());
    // To find out whether someone else has changed the block, compare it with `record`, not with `known`. A
    // change that was saved here but not paid for yet is already in `known`, but the servers may return the
    // block without it.
    const [present, read] = [now, this.record].map((block) => editsOf(this.#fieldsOf(block)));
    if (!compareStructural(present, read) && !(await this.#mergeLatest(now))) return false;
    if ([terms, priceKeyOf(this.known)].includes(this.#terms)) return true;
    notice({
      title: '包场刚刚有改动',
      contentText: '请核对时间、场地和价格后再保存',
      alertText: '我知道了',
    });
    return false;
  }

  /**
   * Called before a save. Resolves to true if the price shown is still correct. A card is charged
   * immediately, and the price may have gone up in the meantime.
   */
  async recheckPrice(): Promise<boolean> {
    const { fields, price } = this;
    const terms = this.#terms;
    // Skip the check if no card pays, or if only the customer's name, the phone number or the remark has
    // changed: these don't affect the price.
    if (!fields.card_id || terms === priceKeyOf(this.known)) return true;
    const { data } = await ifSameScreen(blockService.postPrice({ ...fields, id: this.id }));
    this.price = { fen: Number(data) || 0, terms };
    if (price.fen === this.price.fen) return true;
    toastInfo(priceChangedText);
    return false;
  }

  async #mergeLatest(now: BlockBookingRecord): Promise<boolean> {
    const present = this.#fieldsOf(now);
    const ownEdits = editsOf(this.fields);
    const form = { known: editsOf(this.known), sent: editsOf(this.sent ?? this.known), data: ownEdits };
    if (!(await catchUp(form, editsOf(present), namesIn(now)))) return false;
    const { period, card_id, ...rest } = form.data;
    runInAction(() => {
      const newPeriod = period === ownEdits.period ? {} : formOf(now);
      Object.assign(this.data, newPeriod, rest, { mobile: mobileFilter(rest.mobile) });
      this.record = now;
      this.known = present;
      this.sent = undefined;
    });
    if (card_id !== this.fields.card_id) this.card.load();
    // Reload the list on the screen below, which is outdated too.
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

  async #calMoney(isCurrent: () => boolean) {
    const terms = this.#terms;
    this.failedPrice = undefined;
    try {
      const { data } = await blockService.postPrice({ ...this.fields, id: this.id });
      if (isCurrent()) this.price = { fen: Number(data) || 0, terms };
    } catch (cause) {
      if (isCurrent()) this.failedPrice = { terms, isRefused: isRefusal(cause) };
    }
  }

  /**
   * Warns the manager if a court is already taken at one of the chosen times. They can still save the block,
   * because the server checks again then.
   */
  async #validStadiumGroundBlock(isCurrent: () => boolean) {
    const { stadium } = rootStore;
    try {
      await stadium.fetchWith('valid', {
        message: '校验中...',
        callback: () => blockService.getClash(this.#clashQuery),
      });
    } catch (cause) {
      if (isCurrent()) stadium.rejectWith(cause);
    }
  }
}
