import { type Dayjs, now } from 'kovan-util/clock';
import type { GroundAvailability } from './grounds';
import { perPerson, type SlotEntry } from './slot';

/**
 * Rules for activities that are announced in advance: they need a lead time, start on the hour and are booked
 * by the hour.
 */

const closed = { avaliable: 0, tually: false, tually_visible: 0, is_start: false };

/** Returns the suggested start: the first full hour after the lead time. */
export const suggestedStart = (leadMinutes: number): Dayjs =>
  now()
    .add(leadMinutes + 60, 'minute')
    .startOf('hour');

export const isTooSoon = (start_time: string, leadMinutes: number): boolean =>
  start_time !== '' && now().add(leadMinutes, 'minute').isAfter(start_time);

/**
 * Returns the full-hour slots of a day. A booking can't start in a slot that is within the lead time, or
 * whose second half is taken.
 */
export function fullHourSlots(slots: SlotEntry[], leadMinutes: number): SlotEntry[] {
  const earliest = now()
    .startOf('hour')
    .add(leadMinutes + 59, 'minute');
  const isHalf = ({ dateTime }: SlotEntry) => dateTime.minute() !== 0;
  const hours = slots
    .filter((slot) => !isHalf(slot))
    .map((slot) => {
      if (slot.dateTime.isBefore(earliest)) return { ...slot, ...closed };
      const isHalfTaken = slot.next && isHalf(slot.next) && slot.next.is_end;
      // No booking can start in a half-taken slot, but one that starts earlier can end there.
      return isHalfTaken ? { ...slot, ...closed, is_end: true } : { ...slot };
    });
  hours.forEach((slot, index) => {
    slot.prev = hours[index - 1];
    slot.next = hours[index + 1];
  });
  return hours;
}

/**
 * Whether a court can be booked by the hour. Also true if the servers' response doesn't contain the court: it
 * is then listed, but can't be chosen.
 */
export const isSoldByHour = (offer?: GroundAvailability): boolean =>
  !offer || (Boolean(offer.list) && Number(offer.price_type) !== perPerson);
