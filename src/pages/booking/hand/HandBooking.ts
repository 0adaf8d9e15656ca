import { Stadium } from 'kovan-stadium/engines';
import { rootStore } from 'kovan-state/rootStore';
import { Failure, handled } from 'kovan-util/failure';
import { toYuanWithFen, yuanToFen } from 'kovan-util/money';
import { whileAsked } from 'kovan-util/question';
import { observable, reaction } from 'mobx';
import { BookingTime } from '@/stores/booking/BookingTime';
import { CardChoice } from '@/stores/members/CardChoice';
import type { GroundRecord } from '@/stores/venue/ground';

const byPhone = 1;
const isReceived = 1;

let latest: HandBooking | undefined;

/** A booking that reached the venue by phone, in person or through another platform. */
export class HandBooking {
  /** With an engine of its own: the home screen looks at other days beneath. */
  readonly time = new BookingTime(new Stadium(), rootStore.bookingDateStadium);
  readonly card = new CardChoice();
  /** The amount that the manager has typed, in yuan. It stays, also when it is 0. */
  @observable accessor typed: number | undefined;
  /** What the chosen card pays, in fen. */
  @observable accessor cardAmount = 0;
  /** The newest question for that amount. */
  #price = Promise.resolve();
  #ends: (() => void)[] = [];
  /** Where the home screen stood before. */
  #homeDay = '';

  /** What the venue has received, in fen. Until one is typed it is the fee of the grounds, if that is paid. */
  get received(): number {
    const { cart } = rootStore;
    if (this.card.held.id) return this.cardAmount;
    if (this.typed !== undefined) return yuanToFen(this.typed);
    return cart.data.pay_status === isReceived ? cart.totalFee : 0;
  }

  /** As it is shown, "12.50". */
  get receivedText(): string {
    return toYuanWithFen(this.received);
  }

  open() {
    const { cart, bookingDateStadium: dates, user } = rootStore;
    latest = this;
    cart.reset();
    dates.refresh();
    this.#homeDay = dates.date.date;
    cart.setDataAttr('order_type')(byPhone);
    cart.setDataAttr('pay_status')(isReceived);
    this.#ends = [
      reaction(
        () => [this.card.held.id, ...cart.selectedGroundIds, dates.start_time, dates.end_time].join(),
        () => {
          cart.updatePreviewFee();
          this.#priceCard();
        },
      ),
      reaction(
        () => this.card.held.id,
        (id) => {
          // A card takes the place of what was typed.
          this.typed = undefined;
          if (!id) this.cardAmount = 0;
        },
      ),
    ];
    this.setMobile(user.info.mobile ?? '');
    return this.time.open();
  }

  /** The next booking begins clean, unless it has begun already. */
  close() {
    for (const end of this.#ends) end();
    this.time.close();
    if (latest !== this) return;
    latest = undefined;
    const { bookingDateStadium: dates, cart, home } = rootStore;
    dates.refresh();
    dates.setDate(dates.dates.find(({ date }) => date === this.#homeDay) ?? dates.today);
    // The court grid opens on what is played now, with the booking that a player waits for.
    dates.onPickerChangeHour(dates.currentHour(), 0);
    cart.reset();
    home.refeshSituation();
  }

  setMobile(text: string) {
    const { cart } = rootStore;
    cart.setMobile(text);
    this.card.lookUp(cart.data.mobile);
  }

  addGround(ground: GroundRecord) {
    const { engine } = this.time;
    if (engine.canBeOrdered(ground.id))
      rootStore.cart.add({ ...ground, real_fee: Number(engine.getGroundPrice(ground.id)) });
  }

  /** A card pays what the server says, and that is what the venue has received. */
  #priceCard() {
    const { cart } = rootStore;
    const { id } = this.card.held;
    const ask = async () => {
      if (!id) return;
      const price = cart.selectedList.length ? cart.prePay(id) : Promise.resolve(0);
      this.cardAmount = await whileAsked(() => this.card.held.id, price);
    };
    this.#price = handled(ask());
    return this.#price;
  }

  /**
   * Places the order and leaves the screen, if nobody else has. After a refusal everything stays, but for what is
   * free.
   */
  async submit() {
    const { cart, home, homeStadiumManager, nav } = rootStore;
    if (!cart.can_submit) return;
    try {
      await this.#price.catch(() => this.#priceCard());
      cart.setDataAttr('card_id')(this.card.held.id);
      cart.setDataAttr('realfee')(this.receivedText);
      await cart.tapPay();
    } catch (cause) {
      if (latest === this && !Failure.from(cause).busy) this.time.recheck();
      return;
    }
    home.reloadAfterOrder();
    homeStadiumManager.getStadiumManagerData();
    if (latest === this) nav.goBack('HandBooking');
  }
}
