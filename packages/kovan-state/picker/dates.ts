import { dayjs, now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import { formatNumber } from 'kovan-util/number';
import type { Columns } from './columns';

const maxYear = 2099;

const range = (first: number, last: number, unit: string) =>
  Array.from({ length: last - first + 1 }, (_, index) => `${first + index}${unit}`);

export const years = (first = 1900, last = maxYear) => range(first, last, '年');
export const months = range(1, 12, '月');
const hours = range(0, 23, '时');
const minutes = range(0, 59, '分');

/**
 * Returns the picker columns for year, month and day, and if `hasTime` is true, also for hour and minute.
 * `preset` holds the preselected indexes. `toDateParts` converts selected indexes to the numbers of the date.
 */
export function dateColumns(given: string | undefined, fromYear = 1900, hasTime = false) {
  const read = isZero(given) ? now() : dayjs(/\d \d{1,2}$/.test(given!) ? `${given}:00` : given);
  const start = read.isValid() ? read : now();
  const year = years(fromYear);
  const dayCount = ([at = 0, month = 0]: readonly number[]) =>
    dayjs(`${fromYear + at}-${formatNumber(month + 1)}-01`).daysInMonth();
  const columns: Columns = {
    optionsFor: (positions) => {
      const date = [year, months, range(1, dayCount(positions), '日')];
      return hasTime ? [...date, hours, minutes] : date;
    },
  };
  return {
    columns,
    preset: [start.year() - fromYear, start.month(), start.date() - 1, start.hour(), start.minute()],
    toDateParts: ([at, month, day, ...time]: number[]) => [fromYear + at, month + 1, day + 1, ...time],
  };
}

/** Formats the numbers of a date as "2024-03-09", or with a time as "2024-03-09 08:30". */
export function formatDateParts([year, month, day, ...time]: number[]): string {
  const date = [year, formatNumber(month), formatNumber(day)].join('-');
  return time.length ? `${date} ${time.map(formatNumber).join(':')}` : date;
}
