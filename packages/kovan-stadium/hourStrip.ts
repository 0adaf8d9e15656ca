import { type Dayjs, dayjs, now } from 'kovan-util/clock';
import { latestEnd, slotAt } from './reach';
import type { SlotEntry } from './slot';

export interface ChosenPeriod {
  startTime?: string;
  endTime?: string;
}

export type SlotState = 'start' | 'end' | 'band' | 'free' | 'taken';

/** A booking can start in the current slot only if more than this many minutes are left. */
const minMinutesLeft = 5;

/** Returns the whole minutes left in the current slot; 0 for any other slot. */
const minutesLeft = ({ dateTime, next }: SlotEntry, time: Dayjs): number =>
  next && dateTime.isBefore(time) ? Math.max(0, next.dateTime.diff(time, 'minute')) : 0;

/**
 * Returns the first slot at or after `hour` ("HH:mm") that isn't over yet. This is the current slot if the
 * one at `hour` is over.
 */
export const slotFrom = (slots: SlotEntry[], hour: string, time = now()): SlotEntry | undefined =>
  hour ? slots.find(({ hourMin, next }) => hourMin >= hour && !next?.dateTime.isBefore(time)) : undefined;

/**
 * Returns the label and state of each slot while the user chooses a start and an end, and a function that
 * returns what a tap on a slot would choose.
 */
export function hourStrip(slots: SlotEntry[], { startTime, endTime }: ChosenPeriod, time = now()) {
  const start = startTime ? dayjs(startTime).valueOf() : Number.NaN;
  const end = endTime ? dayjs(endTime).valueOf() : Number.NaN;
  const startSlot = slotAt(slots, start);
  // If the start can't be booked any more, no end can be chosen. That start is still shown, but the next tap
  // chooses a new one.
  const latestEndTime = startSlot?.is_start ? latestEnd(startSlot, start).dateTime.valueOf() : Number.NaN;

  const isUsable = (slot: SlotEntry) =>
    slot.dateTime.isBefore(time) ? minutesLeft(slot, time) > minMinutesLeft : slot.tually || slot.is_end;

  const stateOf = (slot: SlotEntry): SlotState => {
    const at = slot.dateTime.valueOf();
    if (slot === startSlot) return 'start';
    if (at === end) return 'end';
    if (at > start && at <= (endTime ? Math.min(end, latestEndTime) : latestEndTime)) return 'band';
    return slot.tually && isUsable(slot) ? 'free' : 'taken';
  };

  const labelOf = (slot: SlotEntry): string => {
    // A start in the current slot keeps the time at which it was chosen.
    if (slot === startSlot) return dayjs(startTime).format('HH:mm');
    return minutesLeft(slot, time) > minMinutesLeft ? time.format('HH:mm') : slot.hourMin;
  };

  return {
    cells: slots.map((slot) => ({
      label: labelOf(slot),
      state: stateOf(slot),
    })),
    /**
     * Returns whether a tap on the slot chooses the start or the end, or `undefined` if the slot can't be
     * chosen.
     */
    tapAction(slot: SlotEntry): 'start' | 'end' | undefined {
      if (!isUsable(slot)) return undefined;
      const at = slot.dateTime.valueOf();
      if (!endTime && at > start && at <= latestEndTime) return 'end';
      return slot.tually ? 'start' : undefined;
    },
  };
}
