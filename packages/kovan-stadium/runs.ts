import type { SlotEntry, SlotRun } from './slot';

/** Returns the stretches of the day that can be booked without a gap: runs of slots whose `field` isn't 0. */
export function runsOf(slots: SlotEntry[], field: 'avaliable' | 'leave_count'): SlotRun[] {
  const runs: SlotRun[] = [];
  let first: SlotEntry | undefined;
  for (const slot of slots) {
    if (!first) {
      if (slot.is_start && slot[field]) first = slot;
    } else if (!slot[field] || slot.is_end) {
      runs.push({
        from: first.hour,
        start: first.date_time,
        startTime: first.dateTime,
        to: slot.hour,
        end: slot.date_time,
        endTime: slot.dateTime,
      });
      first = undefined;
    }
  }
  return runs;
}
