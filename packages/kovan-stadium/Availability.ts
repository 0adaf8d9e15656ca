import { dayjs, now, today } from 'kovan-util/clock';
import { Choice } from './Choice';
import { buildDay, byHour, noHours } from './day';
import { type GroundMap, limitToPriceType, slotsByHour } from './grounds';
import { latestEnd, slotAt } from './reach';
import { runsOf } from './runs';
import {
  type DayReply,
  type SlotEntry,
  type SlotRun,
  STATE_FAILED,
  STATE_LOADING,
  STATE_SUCCEED,
} from './slot';
import { dayOf, oneHour } from './time';
import { comingDays, openDays, type WeekReply } from './week';

/**
 * A `Choice` together with what can be booked for it: the slots of its day, and the courts with their prices.
 */
export class Availability extends Choice {
  hour_state = STATE_LOADING;
  ground_state = STATE_LOADING;
  business_weekdays = comingDays();
  business_hours = noHours();
  src_business_hours = noHours();
  can_booking_hours = noHours();
  business_hours_list: SlotRun[] = [];
  can_booking_hours_list: SlotRun[] = [];
  can_booking_grounds: GroundMap = {};
  src_data: SlotEntry[] = [];
  can_clear_hour = true;
  canBookingGroundsCallback?: (grounds?: GroundMap) => unknown;

  setCanClearHour(can = true) {
    this.can_clear_hour = can;
    return this;
  }

  setCanBookingGroundsCallback(callback?: (grounds?: GroundMap) => unknown) {
    this.canBookingGroundsCallback = callback;
    return this;
  }

  setBusinessWeekdays(reply?: WeekReply | null) {
    this.business_weekdays = openDays(reply, this.price_type);
    return this.business_weekdays;
  }

  setBusinessAndCanBookingHours(reply?: DayReply | null) {
    const { date, price_type } = this;
    const { slots, isKnown } = buildDay(reply, { date: date || today(), price_type, now: now() });
    this.hour_state = isKnown ? STATE_SUCCEED : STATE_FAILED;
    this.src_data = slots;
    this.business_hours = byHour(slots, 'avaliable');
    this.src_business_hours = byHour(slots, 'tually_visible');
    this.can_booking_hours = byHour(slots, 'leave_count');
    this.business_hours_list = runsOf(slots, 'avaliable');
    this.can_booking_hours_list = runsOf(slots, 'leave_count');
    if (this.can_clear_hour) this.canClearHour();
    return this;
  }

  setCanBookingGrounds(grounds?: GroundMap | null) {
    this.can_booking_grounds = limitToPriceType(grounds, this.price_type);
    this.canBookingGroundsCallback?.(grounds ? this.can_booking_grounds : undefined);
  }

  formatCanBookingGrounds() {
    for (const ground of Object.values(this.can_booking_grounds))
      if (ground.list) ground.hours = slotsByHour(ground.list);
  }

  /**
   * Clears the chosen hour if a booking can no longer start then; otherwise limits the duration to the hours
   * that are free. Doesn't change `start_time` and `end_time`: `repairStartTimeAndEndTimeWithData` does that.
   */
  canClearHour() {
    const hours = this.#freeHours();
    if (hours && this.#startSlot()?.leave_count && !this.isLessThanCurrentHour()) {
      this.duration = Math.min(this.duration, Math.trunc(hours));
    } else {
      this.hour_start = -1;
      this.duration = 0;
    }
  }

  /** Returns the length of the longest possible booking from the chosen start, in whole hours. */
  getMaxDuration(): number {
    return Math.trunc(this.#freeHours());
  }

  /** Whether the slot in which the booking would start is already over. */
  isStartOver(): boolean {
    const end = slotAt(this.src_data, dayjs(this.start_time).valueOf())?.next?.dateTime;
    return Boolean(end && !end.isAfter(now()));
  }

  #startSlot(): SlotEntry | undefined {
    const { start_time, src_data, hour_start } = this;
    return dayOf(start_time) === this.date
      ? slotAt(src_data, dayjs(start_time).valueOf())
      : src_data.find(({ hour }) => hour === hour_start);
  }

  /** Returns how many hours are free from the chosen start. Always 1 if the start is in the current hour. */
  #freeHours(): number {
    if (this.isCurrentHour()) return 1;
    const slot = this.#startSlot();
    return slot ? latestEnd(slot).dateTime.diff(slot.dateTime) / oneHour : 0;
  }

  /** Returns the first date on which bookings are possible, or '' if there is none. */
  getFirstEnableWeek(): string {
    const open = Object.keys(this.business_weekdays).filter((date) => this.business_weekdays[date]);
    return open.sort()[0] ?? '';
  }

  canBeOrdered(groundId: number | string = 0): boolean {
    return this.end_time !== '' && Boolean(this.can_booking_grounds[groundId]?.can_be_ordered);
  }

  getCanBookingGrounds<G extends { id: number | string }>(grounds: G[] = []): G[] {
    return grounds.filter(({ id }) => this.canBeOrdered(id));
  }

  /**
   * Returns the court's price in fen, or "-" until a start and an end are chosen and the price has loaded.
   */
  getGroundPrice(groundId: number | string = 0): number | string {
    return this.showToast() ? '-' : (this.can_booking_grounds[groundId]?.real_fee ?? '-');
  }

  getTipText(): string {
    const hasGround = Object.values(this.can_booking_grounds).some((ground) => ground.can_be_ordered);
    return this.getToastText() || (hasGround ? '' : '暂无可定场地');
  }
}
