import { type Dayjs, dayjs, now } from 'kovan-util/clock';
import { reachOf, slotAt } from './reach';
import type { SlotEntry } from './slot';

export interface Chosen {
  startTime?: string;
  endTime?: string;
}

export type HourLook = 'start' | 'end' | 'band' | 'free' | 'taken';

/** A running slot can still begin a booking while more of it is left. */
const tooShort = 5;

/** Whole minutes until a running slot is over; 0 for every other slot. */
const minutesLeft = ({ dateTime, next }: SlotEntry, time: Dayjs): number =>
  next && dateTime.isBefore(time) ? Math.max(0, next.dateTime.diff(time, 'minute')) : 0;

/** The slot of that time of day, unless it is over: then the one that is running. */
export const slotFrom = (slots: SlotEntry[], hour: string, time = now()): SlotEntry | undefined =>
  hour ? slots.find(({ hourMin, next }) => hourMin >= hour && !next?.dateTime.isBefore(time)) : undefined;

/** How the slots of a day look while a start and an end are chosen among them, and what a tap on one means. */
export function hourStrip(slots: SlotEntry[], { startTime, endTime }: Chosen, time = now()) {
  const start = startTime ? dayjs(startTime).valueOf() : Number.NaN;
  const end = endTime ? dayjs(endTime).valueOf() : Number.NaN;
  const startSlot = slotAt(slots, start);
  // A start that can't be booked any more is shown, but the next tap begins anew.
  const reach = startSlot?.is_start ? reachOf(startSlot, start).dateTime.valueOf() : Number.NaN;

  const isUsable = (slot: SlotEntry) =>
    slot.dateTime.isBefore(time) ? minutesLeft(slot, time) > tooShort : slot.tually || slot.is_end;

  const lookOf = (slot: SlotEntry): HourLook => {
    const at = slot.dateTime.valueOf();
    if (slot === startSlot) return 'start';
    if (at === end) return 'end';
    if (at > start && at <= (endTime ? Math.min(end, reach) : reach)) return 'band';
    return slot.tually && isUsable(slot) ? 'free' : 'taken';
  };

  const labelOf = (slot: SlotEntry): string => {
    // A start in the running slot stays what it was when it was chosen.
    if (slot === startSlot) return dayjs(startTime).format('HH:mm');
    return minutesLeft(slot, time) > tooShort ? time.format('HH:mm') : slot.hourMin;
  };

  return {
    cells: slots.map((slot) => ({
      label: labelOf(slot),
      look: lookOf(slot),
    })),
    /** Whether a tap on the slot chooses the start or the end; neither where it can't be chosen. */
    tap(slot: SlotEntry): 'start' | 'end' | undefined {
      if (!isUsable(slot)) return undefined;
      const at = slot.dateTime.valueOf();
      if (!endTime && at > start && at <= reach) return 'end';
      return slot.tually ? 'start' : undefined;
    },
  };
}
