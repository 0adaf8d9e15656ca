import { formatNumber } from 'kovan-util/number';
import { weekList } from 'kovan-util/weekUtil';
import type { TimerTimes } from './types';

/** The weekdays of a bit set, the Sunday first. */
export const daysOf = (bits: unknown = 0): number[] =>
  [0, 1, 2, 3, 4, 5, 6].filter((day) => Number(bits) & (1 << day));

/** The days as one text, whatever their order: `1,3`. */
export const textOfDays = (days: readonly number[]) => [...days].sort().join();
export const daysIn = (text: string): number[] => (text ? text.split(',').map(Number) : []);

/** `周一、周三`, the Sunday last. */
export const daysText = (days: readonly number[] = []): string =>
  days.length === 7
    ? '每天'
    : weekList
        .filter(({ value }) => days.includes(value))
        .map(({ label }) => label)
        .join('、');

export const timeWeekText = ({ week_days }: Partial<TimerTimes>) => daysText(daysOf(week_days));

const timeText = (hour = 0, minute = 0) => `${formatNumber(Number(hour))}：${formatNumber(Number(minute))}`;

/** `08：00 —— 22：30` */
export const timeDuringText = (timer: Partial<TimerTimes>) =>
  `${timeText(timer.open_time_clock, timer.open_time_min)} —— ${timeText(timer.close_time_clock, timer.close_time_min)}`;

/** The days in the order in which they were chosen. */
export const toggled = (days: readonly number[], day: number): number[] =>
  days.includes(day) ? days.filter((other) => other !== day) : [...days, day];
