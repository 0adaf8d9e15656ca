import { endText } from 'kovan-stadium/time';
import { dayjs, now } from 'kovan-util/clock';
import type { GroundCostRow } from '@/stores/orders/detailTypes';

export const isPerPerson = ([first]: GroundCostRow[]) =>
  Number(first?.cost_type) === 1 || Number(first?.price_type) === 1;

export const sortedByStart = (rows: GroundCostRow[]) =>
  [...rows].sort((one, other) => dayjs(one.valid_time_start).diff(other.valid_time_start) || 0);

export const memberPriceOf = ({ discount_price }: GroundCostRow) =>
  Number(discount_price ?? -1) === -1 ? undefined : discount_price;

/**
 * Formats a row's period as "HH:mm-HH:mm". While the period is running, the text starts with the current time
 * instead.
 */
export function renderHourBetween({ valid_time_start, valid_time_end }: GroundCostRow): string {
  const [start, end, present] = [dayjs(valid_time_start), dayjs(valid_time_end), now()];
  const isRunning = present.isAfter(start) && present.isBefore(end);
  return `${(isRunning ? present : start).format('HH:mm')}-${endText(end)}`;
}

/**
 * Returns the total booked time, such as "1.5小时". Time for which several courts are booked is only counted
 * once.
 */
export function durationOf(rows: GroundCostRow[]): string {
  let [totalMs, lastEnd] = [0, 0];
  for (const row of sortedByStart(rows)) {
    const [start, end] = [row.valid_time_start, row.valid_time_end].map((time) => dayjs(time).valueOf());
    if (!(end > start && end > lastEnd)) continue;
    totalMs += end - Math.max(start, lastEnd);
    lastEnd = end;
  }
  return totalMs ? `${Number((totalMs / 3_600_000).toFixed(2))}小时` : '';
}
