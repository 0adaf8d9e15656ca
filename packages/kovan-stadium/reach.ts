import type { SlotEntry } from './slot';
import { oneHour, oneMinute } from './time';

/** Maximum length of a booking, in hours. */
const maxHours = 4;

const startOf = (slot: SlotEntry): number => slot.dateTime.valueOf();

export const isBookable = (slot: SlotEntry): boolean => slot.is_start && slot.tually;

/** Returns the slot that starts at `time` or contains it. */
export const slotAt = (slots: SlotEntry[], time: number): SlotEntry | undefined =>
  slots.find(
    (slot) => startOf(slot) === time || (startOf(slot) < time && slot.next && time < startOf(slot.next)),
  );

/**
 * Returns the slot whose start is the latest possible end of a booking that begins in `first`. This is the
 * first slot that can't be booked, the one 4 hours later, or the first at or after `until`, whichever comes
 * first. An `until` that isn't after the start is ignored.
 */
export function latestEnd(first: SlotEntry, start = startOf(first), until?: number): SlotEntry {
  const last = start + maxHours * oneHour - oneMinute;
  const end = until && until > start ? until : Number.POSITIVE_INFINITY;
  let slot = first;
  while (isBookable(slot) && slot.next && startOf(slot) <= last && startOf(slot) < end) slot = slot.next;
  return slot;
}
