import { dayjs, now, today } from 'kovan-util/clock';
import { Choice } from './Choice';
import { buildDay, byHour, noHours } from './day';
import { type GroundMap, ofPriceKind, rowsByHour } from './grounds';
import { reachOf, slotAt } from './reach';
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

/** What can be had for the choice: the slots of its day, and the grounds with their prices. */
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
    this.can_booking_grounds = ofPriceKind(grounds, this.price_type);
    this.canBookingGroundsCallback?.(grounds ? this.can_booking_grounds : undefined);
  }

  formatCanBookingGrounds() {
    for (const ground of Object.values(this.can_booking_grounds))
      if (ground.list) ground.hours = rowsByHour(ground.list);
  }

  /** Lets go of a start hour at which nothing can begin any more. The times themselves stay until the repair. */
  canClearHour() {
    const hours = this.#freeHours();
    if (hours && this.#startSlot()?.leave_count && !this.isLessThanCurrentHour()) {
      this.duration = Math.min(this.duration, Math.trunc(hours));
    } else {
      this.hour_start = -1;
      this.duration = 0;
    }
  }

  /** The longest booking from the chosen start, in whole hours. */
  getMaxDuration(): number {
    return Math.trunc(this.#freeHours());
  }

  /** The slot in which the booking would begin has ended. */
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

  /** The running hour counts as a whole one. */
  #freeHours(): number {
    if (this.isCurrentHour()) return 1;
    const slot = this.#startSlot();
    return slot ? reachOf(slot).dateTime.diff(slot.dateTime) / oneHour : 0;
  }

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

  /** Fen, or "-" while it isn't known. */
  getGroundPrice(groundId: number | string = 0): number | string {
    return this.showToast() ? '-' : (this.can_booking_grounds[groundId]?.real_fee ?? '-');
  }

  getTipText(): string {
    const hasGround = Object.values(this.can_booking_grounds).some((ground) => ground.can_be_ordered);
    return this.getToastText() || (hasGround ? '' : '暂无可定场地');
  }
}
