import type { SlotEntry } from './slot';
import { oneHour, oneMinute } from './time';

/** No booking is longer. */
const mostHours = 4;

const startOf = (slot: SlotEntry): number => slot.dateTime.valueOf();

export const isBookable = (slot: SlotEntry): boolean => slot.is_start && slot.tually;

/** The slot that begins at that time or in which it lies. */
export const slotAt = (slots: SlotEntry[], time: number): SlotEntry | undefined =>
  slots.find(
    (slot) => startOf(slot) === time || (startOf(slot) < time && slot.next && time < startOf(slot.next)),
  );

/**
 * Where a booking that begins in this slot has to end: at the first slot that can't be booked, 4 hours on, or with
 * the slots until `until` if that comes first. An `until` before the start counts for nothing.
 */
export function reachOf(first: SlotEntry, start = startOf(first), until?: number): SlotEntry {
  const last = start + mostHours * oneHour - oneMinute;
  const end = until && until > start ? until : Number.POSITIVE_INFINITY;
  let slot = first;
  while (isBookable(slot) && slot.next && startOf(slot) <= last && startOf(slot) < end) slot = slot.next;
  return slot;
}
