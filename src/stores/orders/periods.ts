import { timeText } from 'kovan-stadium/time';
import { dayjs, today } from 'kovan-util/clock';

export type Range = [from: string, to: string];

const rangeOf =
  (unit: 'day' | 'month') =>
  (date?: string | null, { lastSecond = false } = {}): Range => {
    const start = dayjs(date || today()).startOf(unit);
    return [timeText(start), timeText(lastSecond ? start.endOf(unit) : start.add(1, unit))];
  };

/** The day of `date`, or today: up to the start of the next one, or to its own `lastSecond`. */
export const dayRange = rangeOf('day');
/** The same for its month. */
export const monthRange = rangeOf('month');

const createdIn = ([created_time_start, created_time_end]: Range) => ({
  created_time_start,
  created_time_end,
});
const validIn = ([valid_time_start, valid_time_end]: Range) => ({ valid_time_start, valid_time_end });

type When = Parameters<typeof dayRange>;

/** The keys that ask for the orders made (`created`) or played (`valid`) in such a period. */
export const createdOfDay = (...when: When) => createdIn(dayRange(...when));
export const createdOfMonth = (...when: When) => createdIn(monthRange(...when));
export const validOfDay = (...when: When) => validIn(dayRange(...when));
export const validOfMonth = (...when: When) => validIn(monthRange(...when));
