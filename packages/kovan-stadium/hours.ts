/*
 * Compares dates and hours with the current clock, and merges the marked hours of a day into
 * periods.
 */
import { type Dayjs, dayjs, now, today } from 'kovan-util/clock';

export const isToday = (date: string | Dayjs): boolean => dayjs(date).format('YYYY-MM-DD') === today();

export const isCurrentHour = (hour: number): boolean => hour === now().hour();

/** Merges consecutive hours: 8, 9 and 10 become one period from 8 to 11. */
export function formatHours(hours: Record<number, unknown>): { from: number; to: number }[] {
  const runs: { from: number; to: number }[] = [];
  for (let hour = 0; hour < 24; hour++) {
    if (!hours[hour]) continue;
    const last = runs.at(-1);
    // With 8 and 9 marked, hour 9 meets a period ending at 9 and extends it to 10.
    if (last?.to === hour) last.to = hour + 1;
    else runs.push({ from: hour, to: hour + 1 });
  }
  return runs;
}
