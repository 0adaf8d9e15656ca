import { type Dayjs, dayjs, now } from 'kovan-util/clock';
import { carryTo, startFor } from './carry';
import { isCurrentHour, isToday } from './hours';
import { repairPeriod } from './repair';
import { perHour, perPerson, type SlotEntry } from './slot';
import { hourOf, hoursBetween, normalizeTime, type Period } from './time';

type Day = string | Dayjs;

export interface DateOptions {
  /** If true, also moves the chosen start and end to the new day. */
  hourFromStartTime?: boolean;
  /**
   * Lead time in hours: how far ahead a booking must be made. Defaults to `prev_hours`, which is in minutes.
   */
  prevHour?: number;
  /** If true and the booking starts in the current hour, also moves its end to the end of that hour. */
  forceToCurrentHour?: boolean;
  isSupportHalfTime?: boolean | number;
}

/** The venue, day, start and end that the user is choosing. */
export class Choice implements Period {
  stadiumId = 0;
  /** "YYYY-MM-DD" */
  date = '';
  /** Day of the week; 0 is Sunday. */
  week = -1;
  hour_start = 0;
  duration = 0;
  /**
   * Lead time in minutes, despite its name: how far ahead a booking must be made. Sent to the servers
   * unchanged.
   */
  prev_hours = 0;
  price_type = perHour;

  #start = '';
  #end = '';

  /** Setting `start_time` or `end_time` also updates `hour_start` and `duration`. */
  get start_time(): string {
    return this.#start;
  }
  set start_time(time: string | undefined) {
    this.#start = normalizeTime(time);
    this.hour_start = this.#start ? hourOf(this.#start) : -1;
    if (this.#end) this.duration = hoursBetween(this);
  }

  get end_time(): string {
    return this.#end;
  }
  set end_time(time: string | undefined) {
    this.#end = normalizeTime(time);
    this.duration = hoursBetween(this);
  }

  #moveTo({ start_time, end_time }: Period) {
    this.start_time = start_time;
    if (end_time) this.end_time = end_time;
    return this;
  }

  setStadiumId(id = 0) {
    this.stadiumId = id;
    return this;
  }

  setHour(hour = -1) {
    this.hour_start = hour;
    return this;
  }

  setDuration(hours = 0) {
    this.duration = hours;
    return this;
  }

  setPrevHours(value = 0) {
    this.prev_hours = value;
    return this;
  }

  setStartTime(time = '') {
    this.start_time = time;
    return time ? this.setDate(time) : this;
  }

  setEndTime(time = '') {
    this.end_time = time;
    return this;
  }

  setStartTimeAndEndTime({
    startTime = '',
    endTime = '',
    ...options
  }: { startTime?: string; endTime?: string } & DateOptions) {
    this.start_time = startTime;
    this.end_time = endTime;
    return startTime ? this.setDate(startTime, options) : this;
  }

  setDate(date: Day, { hourFromStartTime = false, prevHour = this.prev_hours / 60 }: DateOptions = {}) {
    const day = dayjs(date);
    this.date = day.format('YYYY-MM-DD');
    this.week = day.day();
    return hourFromStartTime && this.start_time ? this.#moveTo(carryTo(this.date, this, prevHour)) : this;
  }

  /** Chooses another day and moves the start and end to it, but never into the past. */
  setDateWithRepair(
    date: Day,
    { prevHour = this.prev_hours / 60, forceToCurrentHour = false }: DateOptions = {},
  ) {
    const { start_time, hourEnd } = startFor(dayjs(date).format('YYYY-MM-DD'), this.start_time, prevHour);
    this.start_time = start_time;
    if (hourEnd && forceToCurrentHour) this.end_time = hourEnd;
    return this.setDate(date, { hourFromStartTime: true, prevHour });
  }

  repairStartTimeAndEndTimeWithData(slots: SlotEntry[] = []) {
    return this.#moveTo(repairPeriod(slots, this));
  }

  isToday(): boolean {
    return isToday(this.date);
  }

  isCurrentHour(hour = -1): boolean {
    return this.isToday() && isCurrentHour(hour === -1 ? this.hour_start : hour);
  }

  isLessThanCurrentHour(): boolean {
    return this.start_time !== '' && dayjs(this.start_time).isBefore(now().startOf('hour'));
  }

  isPerCapital(): boolean {
    return this.price_type === perPerson;
  }

  isPerHourBooking(): boolean {
    return this.price_type === perHour;
  }

  showToast(): boolean {
    return !this.start_time || !this.end_time;
  }

  getToastText(): string {
    if (!this.start_time) return '请选择开始时间';
    return this.end_time ? '' : '请选择结束时间';
  }
}
