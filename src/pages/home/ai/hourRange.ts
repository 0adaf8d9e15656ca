import { formatNumber } from 'kovan-util/number';

/** A business period such as "8:30-22:00" in whole hours, with the half of the day if it lies in one. */
export function hourRange(period: string) {
  const [start = 0, end = 24] = period.split('-').map((time) => Number.parseInt(time, 10) || 0);
  const mark = end <= 12 ? 'AM' : start >= 12 ? 'PM' : '';
  return { start: String(formatNumber(start)), end: String(end), mark };
}
