import { STATE_SUCCEED } from 'kovan-stadium/slot';
import { rootStore } from 'kovan-state/rootStore';
import type { BookingTime } from '@/stores/booking/BookingTime';
import type { PickedGround } from '@/stores/booking/CartGrounds';
import type { GroundRecord } from '@/stores/venue/ground';

/** A problem that prevents a booking. */
export interface Missing {
  text: string;
  /**
   * The part of the screen where the manager can fix the problem. 'retry' means that loading has failed and
   * has to be repeated.
   */
  place: 'retry' | 'day' | 'time' | 'ground' | 'mobile' | 'card' | 'amount';
}

let latest: CourtChoice | undefined;

/**
 * The courts and time being chosen on a booking screen. The home screen shares the selected day and the cart,
 * so both are reset when the booking ends.
 */
export class CourtChoice {
  constructor(readonly time: BookingTime) {}

  /** Whether this is the latest booking: no other screen has started one since. */
  get isLatest() {
    return latest === this;
  }

  /** Chosen courts that someone else has booked in the meantime. */
  get taken(): PickedGround[] {
    const { can_booking_grounds: offers, ground_state, isWaiting } = this.time.view;
    if (isWaiting || ground_state !== STATE_SUCCEED) return [];
    const chosen = rootStore.cart.selectedList.map(({ ground }) => ground);
    return chosen.filter(({ id }) => !offers[id]?.can_be_ordered);
  }

  /** The first problem that prevents a booking, if there is one. */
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

  /** Whether a court is listed: it is free, or already chosen. */
  isListed({ id }: GroundRecord): boolean {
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

  /** Resets the choice for the next booking, unless that has already begun. */
  protected end() {
    this.time.close();
    if (!this.isLatest) return;
    latest = undefined;
    const { bookingDateStadium: dates, cart, home } = rootStore;
    dates.refresh();
    dates.setDate(dates.dates.find(({ date }) => date === dates.homeDay) ?? dates.today);
    // Go back to the current hour. The court grid opens at the selected hour, and should show the games in
    // progress and the bookings about to start.
    dates.onPickerChangeHour(dates.currentHour(), 0);
    // Forget the hour looked up on the home screen, so that the time strip of the next booking doesn't start
    // there.
    if (dates.is_today) dates.lastLookup = undefined;
    cart.reset();
    home.refeshSituation();
  }
}
