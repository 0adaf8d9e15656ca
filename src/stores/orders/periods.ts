import { timeText } from 'kovan-stadium/time';
import { dayjs, today } from 'kovan-util/clock';

export type Range = [from: string, to: string];

const rangeByUnit =
  (unit: 'day' | 'month') =>
  (date?: string | null, { lastSecond = false } = {}): Range => {
    const start = dayjs(date || today()).startOf(unit);
    return [timeText(start), timeText(lastSecond ? start.endOf(unit) : start.add(1, unit))];
  };

/**
 * Returns the range of a day, by default today. It ends at the start of the next day or, with `lastSecond`,
 * at the last second of the day.
 */
export const dayRange = rangeByUnit('day');
/** Like `dayRange`, for a month. */
export const monthRange = rangeByUnit('month');

const createdIn = ([created_time_start, created_time_end]: Range) => ({
  created_time_start,
  created_time_end,
});
const validIn = ([valid_time_start, valid_time_end]: Range) => ({ valid_time_start, valid_time_end });

type When = Parameters<typeof dayRange>;

/** Parameters that select the orders placed (`created…`) or played (`valid…`) on a day or in a month. */
export const createdOfDay = (...when: When) => createdIn(dayRange(...when));
export const createdOfMonth = (...when: When) => createdIn(monthRange(...when));
export const validOfDay = (...when: When) => validIn(dayRange(...when));
export const validOfMonth = (...when: When) => validIn(monthRange(...when));
