import { formatNumber } from 'kovan-util/number';

/**
 * Splits a period like "8:30-22:00" into whole hours. `mark` is "AM" or "PM" if the whole period lies in that
 * half of the day, otherwise it is empty.
 */
export function hourRange(period: string) {
  const [start = 0, end = 24] = period.split('-').map((time) => Number.parseInt(time, 10) || 0);
  const mark = end <= 12 ? 'AM' : start >= 12 ? 'PM' : '';
  return { start: String(formatNumber(start)), end: String(end), mark };
}
