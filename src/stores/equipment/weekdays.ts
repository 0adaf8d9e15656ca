import { formatNumber } from 'kovan-util/number';
import { weekList } from 'kovan-util/weekUtil';
import type { TimerTimes } from './types';

/** Converts a bit set to a list of weekdays, from 0 for Sunday to 6 for Saturday. */
export const bitsToDays = (bits: unknown = 0): number[] =>
  [0, 1, 2, 3, 4, 5, 6].filter((day) => Number(bits) & (1 << day));

/** Returns the sorted days as a string, such as `1,3`. */
export const joinDays = (days: readonly number[]) => [...days].sort().join();
export const splitDays = (text: string): number[] => (text ? text.split(',').map(Number) : []);

/** Returns a string such as `周一、周三`, with Sunday last. */
export const daysText = (days: readonly number[] = []): string =>
  days.length === 7
    ? '每天'
    : weekList
        .filter(({ value }) => days.includes(value))
        .map(({ label }) => label)
        .join('、');

export const timeWeekText = ({ week_days }: Partial<TimerTimes>) => daysText(bitsToDays(week_days));

const timeText = (hour = 0, minute = 0) => `${formatNumber(Number(hour))}：${formatNumber(Number(minute))}`;

/** Returns a string such as `08：00 —— 22：30`. */
export const timeDuringText = (timer: Partial<TimerTimes>) =>
  `${timeText(timer.open_time_clock, timer.open_time_min)} —— ${timeText(timer.close_time_clock, timer.close_time_min)}`;

/** Adds or removes a day. The days stay in the order in which they were chosen. */
export const toggleDay = (days: readonly number[], day: number): number[] =>
  days.includes(day) ? days.filter((other) => other !== day) : [...days, day];
