import { Stadium } from 'kovan-stadium/engines';
import { rootStore } from 'kovan-state/rootStore';
import { stillHere } from 'kovan-state/scope';
import { toastInfo, unclearText } from 'kovan-state/toast';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure, handled } from 'kovan-util/failure';
import { toYuanWithFen, yuanToFen } from 'kovan-util/money';
import { whileAsked } from 'kovan-util/question';
import { compareShallow, observable, observableRef, reaction } from 'mobx';
import { BookingTime } from '@/stores/booking/BookingTime';
import { aboveFee, newPrice } from '@/stores/booking/cartOrder';
import { CardChoice } from '@/stores/members/CardChoice';
import { CourtChoice, type Missing } from '../choice/CourtChoice';

const byPhone = 1;
const notReceived = 0;
const isReceived = 1;

/** The order that is on its way. */
let former: Promise<unknown> | undefined;

/** Unless that one was placed it fails: what has been told of it has to be read first. */
const untilPlaced = () =>
  former?.catch((cause) => {
    if (!Failure.from(cause).isDone) throw cause;
  });

/** A booking that reached the venue by phone, in person or through another platform. */
export class HandBooking extends CourtChoice {
  /** What was typed counts, and not a card that the servers only name. */
  readonly card = new CardChoice((named) => {
    const isOpen = this.typed === undefined && rootStore.cart.data.pay_status !== notReceived;
    return isOpen ? named : { count: named.count };
  });
  /** The amount that the manager has typed, in yuan. It stays, also when it is 0. */
  @observable accessor typed: number | undefined;
  /** The number is still the one that the screen began with. */
  @observable accessor isMobileSuggested = false;
  /** What the chosen card pays, in fen; nothing until the server has said it. */
  @observable accessor cardAmount: number | undefined = 0;
  /** Why the server didn't say it. */
  @observableRef accessor cardFailure: Failure | undefined;
  @observable accessor isSaving = false;
  /** The newest question for that amount. */
  #price = Promise.resolve();
  /** Questions under way: the cart refuses to ask the same one twice. */
  #prices = new Map<string, Promise<number>>();
  #ends: (() => void)[] = [];
  /** Of the money, before a card was to pay. */
  #statusBefore = isReceived;
  /** For whoever has touched 未收款 by mistake. */
  #takeCardBack = () => {};

  /** With an engine of its own: the home screen looks at other days beneath. */
  constructor() {
    super(new BookingTime(new Stadium(), rootStore.bookingDateStadium));
  }

  /** Of the chosen grounds, in fen; nothing while it isn't known which there are. */
  get fee(): number | undefined {
    const { cart } = rootStore;
    const { isWaiting, hasFailed } = this.time.view;
    return cart.selectedList.length || !(isWaiting || hasFailed) ? cart.totalFee : undefined;
  }

  /** What the venue has received, in fen. Until one is typed it is the fee of the grounds, if that is paid. */
  get received(): number | undefined {
    const { cart } = rootStore;
    if (this.card.held.id) return this.cardAmount;
    if (cart.data.pay_status !== isReceived) return 0;
    return this.typed === undefined ? this.fee : yuanToFen(this.typed);
  }

  /** Whoever types an amount has received it. */
  receive(yuan: number) {
    const { data, setDataAttr } = rootStore.cart;
    if (!yuan && data.pay_status !== isReceived) return;
    // One that was found while he typed would pay the whole besides.
    if (this.card.held.id) this.card.drop();
    this.typed = yuan;
    setDataAttr('pay_status')(isReceived);
  }

  /** A customer has told something already. */
  get isBegun(): boolean {
    return !this.isMobileSuggested || rootStore.cart.selectedList.length > 0;
  }

  /** Why the chosen card can't pay. */
  get #refusal(): Failure | undefined {
    return this.cardFailure && isRefusal(this.cardFailure) ? this.cardFailure : undefined;
  }

  /** The first thing that keeps the order from being placed. */
  override get missing(): Missing | undefined {
    const { cart } = rootStore;
    const missing = super.missing;
    if (missing) return missing;
    if (!cart.can_submit)
      return { place: 'mobile', text: cart.data.mobile ? '请确认手机号' : '请填写手机号' };
    if (this.#refusal) return { place: 'card', text: this.#refusal.message };
    return Number(this.received) > cart.totalFee ? { place: 'amount', text: aboveFee } : undefined;
  }

  open() {
    const { cart, user } = rootStore;
    this.begin();
    cart.setDataAttr('order_type')(byPhone);
    cart.setDataAttr('pay_status')(isReceived);
    this.#ends = [
      reaction(
        // A card that is chosen anew is asked about anew: what was refused may be allowed by now.
        () => [this.#choice, this.card.held],
        () => {
          cart.updatePreviewFee();
          this.#priceCard();
        },
        { equals: compareShallow },
      ),
      reaction(
        () => this.card.held.id,
        (id, before) => {
          const { pay_status } = cart.data;
          // A card takes the place of what was typed, and pays at once.
          this.typed = undefined;
          if (id && !before) this.#statusBefore = pay_status;
          if (pay_status === isReceived || id)
            cart.setDataAttr('pay_status')(id ? isReceived : this.#statusBefore);
        },
      ),
      reaction(
        () => cart.data.pay_status,
        (status) => {
          if (status === notReceived) this.#dropCard();
          else if (status === isReceived && this.typed === undefined) this.#takeCardBack();
        },
      ),
    ];
    this.setMobile(user.info.mobile ?? '');
    this.isMobileSuggested = true;
    return this.time.open();
  }

  close() {
    for (const end of this.#ends) end();
    this.end();
  }

  /** An order that is on its way is left alone. */
  followClock() {
    return this.isSaving ? undefined : this.time.followClock();
  }

  setMobile(text: string) {
    const { cart } = rootStore;
    this.isMobileSuggested = false;
    cart.setMobile(text);
    this.card.lookUp(cart.data.mobile);
  }

  #dropCard() {
    const { card } = this;
    const refusal = this.#refusal;
    const { held } = card;
    card.drop();
    const dropped = card.held;
    // Not one that can't pay, nor one of another player, nor over another choice.
    this.#takeCardBack = () => {
      if (!refusal && card.held === dropped) card.held = held;
    };
  }

  /** What the price of a card depends on. */
  get #choice() {
    const { cart, bookingDateStadium: dates } = rootStore;
    const { selectedGroundIds, totalFee } = cart;
    const { id, balance } = this.card.held;
    return [id, balance, ...selectedGroundIds, totalFee, dates.start_time, dates.end_time].join();
  }

  #prePay(id: number) {
    const choice = this.#choice;
    const price =
      this.#prices.get(choice) ?? rootStore.cart.prePay(id).finally(() => this.#prices.delete(choice));
    this.#prices.set(choice, price);
    return price;
  }

  /** A card pays what the server says, and that is what the venue has received. */
  #priceCard() {
    const { cart } = rootStore;
    const { id } = this.card.held;
    const ask = async () => {
      const pays = id && cart.selectedList.length;
      this.cardAmount = pays ? undefined : 0;
      this.cardFailure = undefined;
      if (!pays) return;
      try {
        this.cardAmount = await whileAsked(() => this.card.held.id, this.#prePay(id));
        // Somebody has raised the price since the grounds were offered.
        if (this.cardAmount > cart.totalFee) await this.#recheck();
      } catch (cause) {
        const failure = Failure.from(cause);
        if (!failure.stale) this.cardFailure = failure;
        throw cause;
      }
    };
    this.#price = handled(ask());
    return this.#price;
  }

  async #recheck() {
    const { fee } = this;
    await this.time.recheck();
    if (this.isLatest && this.fee !== fee) toastInfo(newPrice);
  }

  /**
   * Places the order and leaves the screen, if nobody else has. After a refusal everything stays, but for what is
   * free.
   */
  async submit() {
    const { cart, nav } = rootStore;
    this.followClock();
    if (this.missing || this.isSaving) return;
    const isHere = stillHere();
    this.isSaving = true;
    try {
      const choice = this.#choice;
      // That of the player before may still be on its way.
      if (cart.loading('pay'))
        await cart.fetchWith(`untilPlaced ${nav.topRoute?.key}`, {
          // Nothing of this one is being saved yet: whoever leaves now has given it up.
          message: '上一单正在保存中',
          callback: untilPlaced,
          isChange: true,
        });
      // He may have changed his own meanwhile, or have left it.
      if (!this.isLatest || !isHere() || this.missing) return;
      // Or the servers have named a card, which would pay unseen.
      if (choice !== this.#choice) return toastInfo(newPrice);
      await this.#price.catch(() => this.#priceCard());
      const shown = this.received;
      // Somebody may have raised the price since. A card that has paid for these grounds can't always pay twice.
      const isPlaced = this.card.held.id ? await cart.isPlaced() : true;
      // It may be there: nothing more is paid, and its own grounds are not to look taken.
      if (isPlaced === undefined) return;
      if (!isPlaced) await this.#priceCard();
      // The next booking has the cart by now, or a message was tapped: then nothing is placed.
      if (!this.isLatest || !isHere()) return;
      if (shown !== this.received) toastInfo(newPrice);
      // The choice has changed meanwhile, and its price is still to come.
      if (shown === undefined || shown !== this.received) return;
      cart.setDataAttr('card_id')(this.card.held.id);
      cart.setDataAttr('realfee')(toYuanWithFen(shown));
      former = cart
        .tapPay(undefined, () => this.time.checkClock())
        .finally(() => {
          former = undefined;
        });
      await former;
    } catch (cause) {
      const { busy, isServerError, message } = Failure.from(cause);
      // Without a clear answer the order may be there: its own grounds are not to look taken.
      const isClear = isRefusal(cause) || (isServerError && message !== unclearText);
      if (this.isLatest && !busy && isClear && !this.time.isOver) handled(this.#recheck());
      return;
    } finally {
      this.isSaving = false;
    }
    if (this.isLatest) nav.goBack('HandBooking');
  }
}
