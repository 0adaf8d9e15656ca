import { Stadium } from 'kovan-stadium/engines';
import { rootStore } from 'kovan-state/rootStore';
import { trackScreen } from 'kovan-state/scope';
import { toastInfo, unclearText } from 'kovan-state/toast';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure, markHandled } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { toYuanWithFen, yuanToFen } from 'kovan-util/money';
import { compareShallow, observable, observableRef, reaction } from 'mobx';
import { BookingTime } from '@/stores/booking/BookingTime';
import { feeTooHighText, priceChangedText } from '@/stores/booking/cartOrder';
import { CardChoice } from '@/stores/members/CardChoice';
import { CourtChoice, type Missing } from '../choice/CourtChoice';

const byPhone = 1;
const notReceived = 0;
const isReceived = 1;

/** The order that is being placed. The booking screen that sent it may have closed since. */
let pendingOrder: Promise<unknown> | undefined;

/**
 * Waits for the previous order. Rejects if that order wasn't placed, so that the manager sees its error
 * first.
 */
const waitForPreviousOrder = () =>
  pendingOrder?.catch((cause) => {
    if (!Failure.from(cause).hasSucceeded) throw cause;
  });

/**
 * A booking that the manager enters by hand, because it came in by phone, through WeChat or through another
 * booking platform.
 */
export class HandBooking extends CourtChoice {
  /**
   * The membership card that pays. A card suggested by the servers is only used if no amount was typed and
   * the order isn't marked as unpaid.
   */
  readonly card = new CardChoice((suggested) => {
    const isOpen = this.typedAmount === undefined && rootStore.cart.data.pay_status !== notReceived;
    return isOpen ? suggested : { count: suggested.count };
  });
  /** The received amount in yuan; `undefined` if the manager hasn't typed one. 0 is a valid amount. */
  @observable accessor typedAmount: number | undefined;
  /** Whether the phone number is still the one that was prefilled. */
  @observable accessor isMobileSuggested = false;
  /** What the chosen card pays, in fen; `undefined` until the server has replied. */
  @observable accessor cardAmount: number | undefined = 0;
  /** Why `cardAmount` couldn't be loaded. */
  @observableRef accessor cardFailure: Failure | undefined;
  @observable accessor isSaving = false;
  /** The latest request for `cardAmount`. */
  #price = Promise.resolve();
  /**
   * Pending requests for `cardAmount`, by `#priceKey`. They are reused, because the cart rejects a second
   * identical request while the first is running.
   */
  #pendingRequests = new Map<string, Promise<number>>();
  #disposers: (() => void)[] = [];
  /** The `pay_status` before a card was chosen. */
  #statusBefore = isReceived;
  /**
   * Reselects the card that was deselected when the manager marked the order as unpaid. Called when they mark
   * it as paid again.
   */
  #restoreCard = () => {};

  /** Uses its own `Stadium` engine, because the home screen below may show another day. */
  constructor() {
    super(new BookingTime(new Stadium(), rootStore.bookingDateStadium));
  }

  /**
   * The price of the chosen courts, in fen. If none is chosen, it is `undefined` until the available ones
   * have loaded, then 0.
   */
  get fee(): number | undefined {
    const { cart } = rootStore;
    const { isWaiting, hasFailed } = this.time.view;
    return cart.selectedList.length || !(isWaiting || hasFailed) ? cart.totalFee : undefined;
  }

  /**
   * The amount received, in fen: what the card pays, what was typed, or else the whole fee. 0 if the order
   * isn't paid.
   */
  get receivedAmount(): number | undefined {
    const { cart } = rootStore;
    if (this.card.chosen.id) return this.cardAmount;
    if (cart.data.pay_status !== isReceived) return 0;
    return this.typedAmount === undefined ? this.fee : yuanToFen(this.typedAmount);
  }

  /**
   * Sets the received amount, in yuan, and marks the order as paid. If the amount is 0, an unpaid order stays
   * unpaid.
   */
  setReceived(yuan: number) {
    const { data, setDataAttr } = rootStore.cart;
    if (!yuan && data.pay_status !== isReceived) return;
    // Deselect a card that the servers suggested while the manager was typing the amount: it would pay the
    // whole price as well.
    if (this.card.chosen.id) this.card.deselect();
    this.typedAmount = yuan;
    setDataAttr('pay_status')(isReceived);
  }

  /** Whether the manager has entered a phone number or chosen a court. */
  get hasInput(): boolean {
    return !this.isMobileSuggested || rootStore.cart.selectedList.length > 0;
  }

  /** The server's error if it has rejected the chosen card. */
  get #cardRejection(): Failure | undefined {
    return this.cardFailure && isRefusal(this.cardFailure) ? this.cardFailure : undefined;
  }

  /** The first problem that prevents the order from being placed, if there is one. */
  override get missing(): Missing | undefined {
    const { cart } = rootStore;
    const missing = super.missing;
    if (missing) return missing;
    if (!cart.can_submit)
      return { place: 'mobile', text: cart.data.mobile ? '请确认手机号' : '请填写手机号' };
    if (this.#cardRejection) return { place: 'card', text: this.#cardRejection.message };
    return Number(this.receivedAmount) > cart.totalFee
      ? { place: 'amount', text: feeTooHighText }
      : undefined;
  }

  open() {
    const { cart, user } = rootStore;
    this.begin();
    cart.setDataAttr('order_type')(byPhone);
    cart.setDataAttr('pay_status')(isReceived);
    this.#disposers = [
      reaction(
        // Compare the card object, not only its id. If the manager chooses the same card again, its amount is
        // requested again, because a rejected card may be accepted by now.
        () => [this.#priceKey, this.card.chosen],
        () => {
          cart.updatePreviewFee();
          this.#updateCardAmount();
        },
        { equals: compareShallow },
      ),
      reaction(
        () => this.card.chosen.id,
        (id, before) => {
          const { pay_status } = cart.data;
          // A card replaces the typed amount and marks the order as paid. Deselecting the card restores the
          // previous status.
          this.typedAmount = undefined;
          if (id && !before) this.#statusBefore = pay_status;
          if (pay_status === isReceived || id)
            cart.setDataAttr('pay_status')(id ? isReceived : this.#statusBefore);
        },
      ),
      reaction(
        () => cart.data.pay_status,
        (status) => {
          if (status === notReceived) this.#dropCard();
          else if (status === isReceived && this.typedAmount === undefined) this.#restoreCard();
        },
      ),
    ];
    this.setMobile(user.info.mobile ?? '');
    this.isMobileSuggested = true;
    return this.time.open();
  }

  close() {
    for (const end of this.#disposers) end();
    this.end();
  }

  /**
   * Keeps the days up to date and clears a time that has passed. Does nothing while the order is being
   * placed.
   */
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
    const rejection = this.#cardRejection;
    const { chosen } = card;
    card.deselect();
    const dropped = card.chosen;
    // Restores the card only if it wasn't rejected, and if no other player or card has been chosen since.
    this.#restoreCard = () => {
      if (!rejection && card.chosen === dropped) card.chosen = chosen;
    };
  }

  /** Everything that a card's amount depends on, as one string, which is easy to compare. */
  get #priceKey() {
    const { cart, bookingDateStadium: dates } = rootStore;
    const { selectedGroundIds, totalFee } = cart;
    const { id, balance } = this.card.chosen;
    return [id, balance, ...selectedGroundIds, totalFee, dates.start_time, dates.end_time].join();
  }

  #prePay(id: number) {
    const key = this.#priceKey;
    const price =
      this.#pendingRequests.get(key) ??
      rootStore.cart.prePay(id).finally(() => this.#pendingRequests.delete(key));
    this.#pendingRequests.set(key, price);
    return price;
  }

  /** Requests the amount that the chosen card pays, which is also the amount received. */
  #updateCardAmount() {
    const { cart } = rootStore;
    const { id } = this.card.chosen;
    const load = async () => {
      const isCardPaying = id && cart.selectedList.length;
      this.cardAmount = isCardPaying ? undefined : 0;
      this.cardFailure = undefined;
      if (!isCardPaying) return;
      try {
        this.cardAmount = await ifUnchanged(() => this.card.chosen.id, this.#prePay(id));
        // If the card would pay more than the total, the courts' prices have been raised since they were
        // loaded: reload them.
        if (this.cardAmount > cart.totalFee) await this.#recheck();
      } catch (cause) {
        const failure = Failure.from(cause);
        if (!failure.stale) this.cardFailure = failure;
        throw cause;
      }
    };
    this.#price = markHandled(load());
    return this.#price;
  }

  async #recheck() {
    const { fee } = this;
    await this.time.recheckAvailability();
    if (this.isLatest && this.fee !== fee) toastInfo(priceChangedText);
  }

  /**
   * Places the order, then closes the screen if it is still open. If the order is rejected, the form stays as
   * it is, and only the available courts are reloaded.
   */
  async submit() {
    const { cart, nav } = rootStore;
    this.followClock();
    if (this.missing || this.isSaving) return;
    const isHere = trackScreen();
    this.isSaving = true;
    try {
      const initialKey = this.#priceKey;
      // Wait for the previous player's order, which may still be in progress.
      if (cart.loading('pay'))
        await cart.fetchWith(`untilPlaced ${nav.topRoute?.key}`, {
          // Say that the previous order is being saved, not this one: this one hasn't been sent yet, so
          // leaving the screen now drops it.
          message: '上一单正在保存中',
          callback: waitForPreviousOrder,
          isChange: true,
        });
      // Stop if the manager has left the screen in the meantime, or if the order is no longer complete.
      if (!this.isLatest || !isHere() || this.missing) return;
      // Stop if anything that affects the price has changed since the manager tapped the submit button. For
      // example, the servers may have suggested a card, which would pay without the manager having seen it.
      if (initialKey !== this.#priceKey) return toastInfo(priceChangedText);
      await this.#price.catch(() => this.#updateCardAmount());
      const shownAmount = this.receivedAmount;
      // Request the card's amount again below, because the price may have gone up since it was shown. Skip
      // this if no card pays, or if an earlier attempt has already placed this order: the card may not have
      // enough left for a second one.
      const isPlaced = this.card.chosen.id ? await cart.isPlaced() : true;
      // Stop if it is unclear whether the order already exists. Don't pay again, and don't reload the courts,
      // because this order's own courts would be shown as taken.
      if (isPlaced === undefined) return;
      if (!isPlaced) await this.#updateCardAmount();
      // Place nothing if the next booking already uses the cart, or if the manager has opened another screen,
      // for example by tapping a message.
      if (!this.isLatest || !isHere()) return;
      if (shownAmount !== this.receivedAmount) toastInfo(priceChangedText);
      // Stop until the manager has seen the new amount. `undefined` means that it is still loading.
      if (shownAmount === undefined || shownAmount !== this.receivedAmount) return;
      cart.setDataAttr('card_id')(this.card.chosen.id);
      cart.setDataAttr('realfee')(toYuanWithFen(shownAmount));
      pendingOrder = cart
        .tapPay(undefined, () => this.time.assertNotPassed())
        .finally(() => {
          pendingOrder = undefined;
        });
      await pendingOrder;
    } catch (cause) {
      const { busy, isServerError, message } = Failure.from(cause);
      // Reload the courts only if the order definitely wasn't placed. Otherwise, its own courts would be
      // shown as taken.
      const isNotPlaced = isRefusal(cause) || (isServerError && message !== unclearText);
      if (this.isLatest && !busy && isNotPlaced && !this.time.isOver) markHandled(this.#recheck());
      return;
    } finally {
      this.isSaving = false;
    }
    if (this.isLatest) nav.goBack('HandBooking');
  }
}
