import { type Dayjs, dayjs, now, today } from './clock';
import { formatNumber } from './number';

type DateLike = string | number | Date | Dayjs;

export interface HourEntry {
  hour: number;
  fullHour: string;
  /** The time at which the entry begins, such as "19:00". */
  format: string;
  /** Minutes left in the hour: 60, or fewer for the current hour. */
  left: number;
  selected: boolean;
  /** The current hour when the entry was created. */
  currentHour: number;
}

export interface DayEntry {
  index: number;
  isToday: boolean;
  week: string;
  weekAlias: string;
  weekFull: string;
  date: string;
  datetime: string;
  monthDay: string;
  yearMonthDay: string;
  M_D: string;
  hour: number;
  minute: number;
  times: HourEntry[];
}

/**
 * Whether a date from the servers is missing. Instead of leaving it out, they may send 0001-01-01 or
 * 0000-00-00.
 */
export const isZero = (value: unknown): boolean => !value || /0001-01-01|0000-00-00/.test(String(value));
export const isZeroDate = isZero;

/**
 * Converts a date from the servers to the format that forms need, such as "2026-05-13". Returns '' if there
 * is no date.
 */
export const isoDate = (date: unknown): string =>
  isZero(date) ? '' : dayjs(String(date)).format('YYYY-MM-DD');

/** Formats a time from the servers. Returns '' if it is missing or invalid. */
export const formatTime = (form: string, time: DateLike | null | undefined): string =>
  isZero(time) || !dayjs(time).isValid() ? '' : dayjs(time).format(form);

/** Formats a date as "2026.05.13". Returns '' if it is missing or invalid. */
export const dottedDate = (time?: string): string => formatTime('YYYY.MM.DD', time);

/**
 * Whether a date stands for "valid forever", which is stored as a date `years` years ahead. Half as many
 * years are enough here, because some may have passed since the date was stored.
 */
export const isUnLimit = (date: DateLike | null | undefined, years: number): boolean =>
  !isZero(date) && dayjs(date).isAfter(now().add(years * 6, 'month'));

const weekday = (date: DateLike): string => '日一二三四五六'[dayjs(date).day()] ?? '';

export const formatWeek = (date: DateLike): string => `周${weekday(date)}`;
export const getWeekByDateString: (date: string) => string = formatWeek;

export const months = [...'一二三四五六七八九十', '十一', '十二'].map((name) => `${name}月`);

export const isCurrentMonth = (month: number | string): boolean => Number(month) === now().month() + 1;

/** Returns the hours of a day from `first` to 23. Today's current hour begins at the current minute. */
export function hoursOf(date: string, first = 0): HourEntry[] {
  const time = now();
  const present = date === time.format('YYYY-MM-DD') ? time.hour() : -1;
  return Array.from({ length: 24 - first }, (_, index) => {
    const hour = first + index;
    const fullHour = String(formatNumber(hour));
    const minute = hour === present ? time.minute() : 0;
    const format = `${fullHour}:${formatNumber(minute)}`;
    return { hour, fullHour, format, left: 60 - minute, selected: false, currentHour: time.hour() };
  });
}

/** Sets the day's `times`: for today, the hours from the current one on, and for any other day, all hours. */
export function createTimes(day: DayEntry): DayEntry {
  day.times = hoursOf(day.date, day.date === today() ? now().hour() : 0);
  return day;
}

/** Returns eight days from `start`, in all the formats that the app shows. */
export function createDays(start: Dayjs = now()): DayEntry[] {
  return Array.from({ length: 8 }, (_, index) => {
    const day = start.add(index, 'day');
    const date = day.format('YYYY-MM-DD');
    const isToday = date === today();
    const weekFull = formatWeek(day);
    return createTimes({
      index,
      isToday,
      week: weekday(day),
      weekAlias: isToday ? '今日' : weekFull,
      weekFull,
      date,
      datetime: day.format('YYYY-MM-DD HH:mm:ss'),
      monthDay: day.format('MM.DD'),
      yearMonthDay: day.format('YYYY.MM.DD'),
      M_D: day.format('MM月DD日'),
      hour: day.hour(),
      minute: day.minute(),
      times: [],
    });
  });
}
