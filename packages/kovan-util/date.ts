import { type Dayjs, dayjs, now, today } from './clock';
import { formatNumber } from './number';

type DateLike = string | number | Date | Dayjs;

export interface HourEntry {
  hour: number;
  fullHour: string;
  /** "HH:mm" */
  format: string;
  /** Minutes left in that hour. */
  left: number;
  selected: boolean;
  /** The hour of the day when the entry was built. */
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

/** The server writes "no date" as one of two empty dates. */
export const isZero = (value: unknown): boolean => !value || /0001-01-01|0000-00-00/.test(String(value));
export const isZeroDate = isZero;

/** For a form: the day of a date from the servers, empty where they have none. */
export const formDay = (date: unknown): string =>
  isZero(date) ? '' : dayjs(String(date)).format('YYYY-MM-DD');

/** A time from the servers in that form, empty where they have none, or something else in its place. */
export const timeIn = (form: string, time: DateLike | null | undefined): string =>
  isZero(time) || !dayjs(time).isValid() ? '' : dayjs(time).format(form);

/** A day as cards and figures name it: "2026.05.13". */
export const dayText = (time?: string): string => timeIn('YYYY.MM.DD', time);

/** "Valid for ever" is stored as a date `years` ahead, which must still count as that when years have passed. */
export const isUnLimit = (date: DateLike | null | undefined, years: number): boolean =>
  !isZero(date) && dayjs(date).isAfter(now().add(years * 6, 'month'));

const weekday = (date: DateLike): string => '日一二三四五六'[dayjs(date).day()] ?? '';

export const formatWeek = (date: DateLike): string => `周${weekday(date)}`;
export const getWeekByDateString: (date: string) => string = formatWeek;

export const months = [...'一二三四五六七八九十', '十一', '十二'].map((name) => `${name}月`);

export const isCurrentMonth = (month: number | string): boolean => Number(month) === now().month() + 1;

/** The hours of a day from `first` to 23. Only the present hour of today has begun already. */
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

/** Gives a day the hours that are still to come. */
export function createTimes(day: DayEntry): DayEntry {
  day.times = hoursOf(day.date, day.date === today() ? now().hour() : 0);
  return day;
}

/** Eight days from `start`, with the forms in which the app shows them. */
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
