import type { SlotEntry, SlotRun } from './slot';

/** The stretches of the day in which bookings can begin and go on without a gap. */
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
