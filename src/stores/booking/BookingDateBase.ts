import {
  dayOf,
  endText,
  hourOf,
  hoursBetween,
  normalizeTime,
  type Period,
  timeText,
} from 'kovan-stadium/time';
import { Base } from 'kovan-state/Base';
import { atHour, type Dayjs, dayjs, now, today } from 'kovan-util/clock';
import { createDays, type DayEntry, formatTime, type HourEntry, hoursOf, isZero } from 'kovan-util/date';
import { computed, observable, observableRef } from 'mobx';

/** A day that can be chosen, with all its hours. */
export interface BookingDay extends DayEntry {
  /** Whether the day is tomorrow. */
  prev_is_today: boolean;
  times_24: HourEntry[];
}

const emptyPeriod: Period = { start_time: '', end_time: '' };

let cachedDays = { at: '', days: [] as BookingDay[] };

/**
 * Returns the days to choose from. They are cached, because all date stores rebuild them at the same time,
 * including at start-up.
 */
function bookingDays(start: Dayjs): BookingDay[] {
  const at = `${timeText(now())} ${timeText(start)}`;
  if (cachedDays.at !== at) {
    const tomorrow = now().add(1, 'day').format('YYYY-MM-DD');
    const days = createDays(start).map((day) => ({
      ...day,
      prev_is_today: day.date === tomorrow,
      times_24: hoursOf(day.date),
    }));
    cachedDays = { at, days };
  }
  return cachedDays.days;
}

/** Base class of the date stores. Each has a day chosen from the next eight, and a period on that day. */
export class BookingDateBase extends Base {
  @observableRef accessor dates: BookingDay[] = bookingDays(now());
  @observableRef accessor date: BookingDay = this.dates[0]!;
  /** Today's entry. Its `datetime` is the time when the days were last rebuilt. */
  @observableRef accessor today: BookingDay = this.dates[0]!;
  @observable accessor hour = now().hour();
  /** Length of the period, in whole hours. */
  @observable accessor duration = 0;
  @observableRef accessor period = emptyPeriod;
  delay_start_time?: Dayjs;

  /** Sets the start and the end, and derives the day, the hour and the duration from them. */
  setPeriod({ start_time, end_time }: Period) {
    this.period = { start_time: normalizeTime(start_time), end_time: normalizeTime(end_time) };
    if (start_time) {
      this.hour = hourOf(this.start_time);
      this.date = this.dates.find(({ date }) => date === dayOf(this.start_time)) ?? this.date;
    }
    this.duration = hoursBetween(this.period);
  }

  get start_time(): string {
    return this.period.start_time;
  }
  set start_time(start_time: string) {
    this.setPeriod({ ...this.period, start_time });
  }
  get end_time(): string {
    return this.period.end_time;
  }
  set end_time(end_time: string) {
    this.setPeriod({ ...this.period, end_time });
  }

  get is_today(): boolean {
    return this.date.date === today();
  }

  @computed get hour_during(): string {
    const { start_time, end_time } = this.period;
    if (!start_time) return '';
    const start = start_time.slice(11, 16);
    return end_time ? `${start}-${endText(end_time)}` : start;
  }

  /**
   * Rebuilds the days to choose from. If the chosen day is no longer among them, chooses the first one and
   * clears the period.
   */
  updateDates(start: Dayjs = now()) {
    this.dates = bookingDays(start);
    this.today = this.dates.find(({ isToday }) => isToday) ?? bookingDays(now())[0]!;
    const chosen = this.dates.find(({ date }) => date === this.date.date);
    this.date = chosen ?? this.dates[0]!;
    if (!chosen) this.setPeriod(emptyPeriod);
  }

  refresh() {
    this.updateDates();
  }

  /** Chooses a day, and moves the chosen time to it. */
  setDate(day: BookingDay) {
    const days = dayjs(day.date).diff(this.date.date, 'day');
    const shifted = (time: string) => time && timeText(dayjs(time).add(days, 'day'));
    this.date = day;
    this.setPeriod({ start_time: shifted(this.start_time), end_time: shifted(this.end_time) });
  }

  setDateByIndex(index: number) {
    if (this.dates[index]) this.setDate(this.dates[index]);
  }

  currentHour(): number {
    return now().hour();
  }

  onPickerChangeHour(hour: number, duration: number) {
    const start = atHour(this.date.date, hour);
    const end = atHour(this.date.date, hour + duration);
    this.setPeriod(duration > 0 ? { start_time: timeText(start), end_time: timeText(end) } : emptyPeriod);
    this.hour = hour;
    this.duration = duration;
  }

  isSelectedDay(date: string): boolean {
    return date === this.date.date;
  }

  isSelectedHour(hour: number): boolean {
    return hour === this.hour;
  }

  clone(target: BookingDateBase) {
    const { dates, date, today, period, hour, duration } = this;
    Object.assign(target, { dates, date, today, period, hour, duration });
  }

  /** Formats a time for lists of messages. The more recent it is, the shorter the text. */
  format(time?: string): string {
    if (isZero(time)) return '';
    const date = dayjs(time);
    const days = now().startOf('day').diff(date.startOf('day'), 'day');
    if (days === 0) return date.format('HH:mm');
    if (days === 1) return date.format('昨天 HH:mm');
    return date.format(date.isSame(now(), 'year') ? 'MM月DD日 HH:mm' : 'YYYY年MM月DD日');
  }

  formatYearMonth(date?: string): string {
    return formatTime('YYYY年MM月', date);
  }
}
