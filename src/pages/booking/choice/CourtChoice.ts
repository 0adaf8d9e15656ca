import { STATE_SUCCEED } from 'kovan-stadium/slot';
import { rootStore } from 'kovan-state/rootStore';
import type { BookingTime } from '@/stores/booking/BookingTime';
import type { PickedGround } from '@/stores/booking/CartGrounds';
import type { GroundRecord } from '@/stores/venue/ground';

export interface Missing {
  text: string;
  /** Where on the screen it is made up for. */
  place: 'retry' | 'day' | 'time' | 'ground' | 'mobile' | 'card' | 'amount';
}

let latest: CourtChoice | undefined;

/** The courts that a screen books, and when. The home shows the same day and cart, so they are put back. */
export class CourtChoice {
  constructor(readonly time: BookingTime) {}

  /** No other screen has begun to book since. */
  get isLatest() {
    return latest === this;
  }

  /** Chosen grounds that somebody else got meanwhile. */
  get taken(): PickedGround[] {
    const { can_booking_grounds: offers, ground_state, isWaiting } = this.time.view;
    if (isWaiting || ground_state !== STATE_SUCCEED) return [];
    const chosen = rootStore.cart.selectedList.map(({ ground }) => ground);
    return chosen.filter(({ id }) => !offers[id]?.can_be_ordered);
  }

  /** The first thing that keeps courts from being booked. */
  get missing(): Missing | undefined {
    const { cart, ground } = rootStore;
    const { start_time, end_time, src_data, isWaiting, hasFailed } = this.time.view;
    const [taken] = this.taken;
    if (taken) return { place: 'ground', text: `${taken.name}已被订，请移除` };
    if (cart.selectedList.length) return undefined;
    if (hasFailed) return { place: 'retry', text: '加载失败，请重试' };
    if (!isWaiting && !src_data.some(({ tually }) => tually)) return { place: 'day', text: '请选择其他日期' };
    if (!start_time) return { place: 'time', text: '请选择开始时间' };
    if (!end_time) return { place: 'time', text: '请选择结束时间' };
    if (!isWaiting && !this.time.engine.getCanBookingGrounds(ground.list.data).length)
      return { place: 'time', text: '请选择其他时间' };
    return { place: 'ground', text: '请选择场地' };
  }

  /** Whether a ground stands among those to choose from. */
  shows({ id }: GroundRecord): boolean {
    return this.time.engine.canBeOrdered(id) || rootStore.cart.selected(id);
  }

  addGround(ground: GroundRecord) {
    const { engine } = this.time;
    if (engine.canBeOrdered(ground.id))
      rootStore.cart.add({ ...ground, real_fee: Number(engine.getGroundPrice(ground.id)) || 0 });
  }

  protected begin() {
    const { cart, bookingDateStadium: dates } = rootStore;
    latest = this;
    cart.reset();
    dates.refresh();
    dates.homeDay = dates.date.date;
  }

  /** The next booking begins clean, unless it has begun already. */
  protected end() {
    this.time.close();
    if (!this.isLatest) return;
    latest = undefined;
    const { bookingDateStadium: dates, cart, home } = rootStore;
    dates.refresh();
    dates.setDate(dates.dates.find(({ date }) => date === dates.homeDay) ?? dates.today);
    // The court grid opens on what is played now, with the booking that a player waits for.
    dates.onPickerChangeHour(dates.currentHour(), 0);
    // Whoever comes in next asks about now.
    if (dates.is_today) dates.asked = undefined;
    cart.reset();
    home.refeshSituation();
  }
}
