import { dayjs } from 'kovan-util/clock';
import { isBookable, reachOf, slotAt } from './reach';
import type { SlotEntry } from './slot';
import { hoursBetween, type Period, timeText } from './time';

/**
 * Moves a chosen start and end onto slots of the day that can be booked. The length is kept where the free slots
 * allow it; when the end has to move, the start follows it.
 */
export function repairPeriod(slots: SlotEntry[], period: Period): Period {
  const { start_time, end_time } = period;
  if (!slots.length || !start_time) return period;
  const chosen = slotAt(slots, dayjs(start_time).valueOf());
  const first = chosen && isBookable(chosen) ? chosen : slots.find((slot) => slot.next && slot.tually);
  if (!first) return period;
  const start = first.dateTime;
  if (!end_time) return { start_time: timeText(start), end_time };

  const end = reachOf(first, start.valueOf(), dayjs(end_time).valueOf()).dateTime;
  // From 10:17 to 12:00 are two hours of the day's slots.
  const begin = chosen ? timeText(chosen.dateTime) : start_time;
  const hours = Math.max(hoursBetween({ start_time: begin, end_time }), 1);
  return {
    start_time: timeText(end.diff(start, 'hour') > hours ? end.subtract(hours, 'hour') : start),
    end_time: timeText(end),
  };
}
