import { dayjs } from 'kovan-util/clock';
import { isBookable, latestEnd, slotAt } from './reach';
import type { SlotEntry } from './slot';
import { hoursBetween, type Period, timeText } from './time';

/**
 * Moves a chosen period onto slots that can be booked. If the slot at its start is free, the period begins
 * there and is shortened if necessary. Otherwise it moves into the first free stretch of the day, and keeps
 * its length if the stretch is long enough.
 */
export function repairPeriod(slots: SlotEntry[], period: Period): Period {
  const { start_time, end_time } = period;
  if (!slots.length || !start_time) return period;
  const chosen = slotAt(slots, dayjs(start_time).valueOf());
  const first = chosen && isBookable(chosen) ? chosen : slots.find((slot) => slot.next && slot.tually);
  if (!first) return period;
  const start = first.dateTime;
  if (!end_time) return { start_time: timeText(start), end_time };

  const end = latestEnd(first, start.valueOf(), dayjs(end_time).valueOf()).dateTime;
  // Count from the start of the chosen slot, so that 10:17 to 12:00 is two hours.
  const slotStart = chosen ? timeText(chosen.dateTime) : start_time;
  const hours = Math.max(hoursBetween({ start_time: slotStart, end_time }), 1);
  return {
    start_time: timeText(end.diff(start, 'hour') > hours ? end.subtract(hours, 'hour') : start),
    end_time: timeText(end),
  };
}
