import { type Dayjs, now } from 'kovan-util/clock';
import type { GroundAvailability } from './grounds';
import { perPerson, type SlotEntry } from './slot';

/** What is announced beforehand needs a lead time, begins on the hour and is sold by the hour. */

const closed = { avaliable: 0, tually: false, tually_visible: 0, is_start: false };

/** The start to begin with, an hour later than the first one that is possible. */
export const easyStart = (leadMinutes: number): Dayjs =>
  now()
    .add(leadMinutes + 60, 'minute')
    .startOf('hour');

export const isTooSoon = (start_time: string, leadMinutes: number): boolean =>
  start_time !== '' && now().add(leadMinutes, 'minute').isAfter(start_time);

/** The hours of a day's slots. One that comes too soon or is half taken can't be a start. */
export function hourSlots(slots: SlotEntry[], leadMinutes: number): SlotEntry[] {
  const earliest = now()
    .startOf('hour')
    .add(leadMinutes + 59, 'minute');
  const isHalf = ({ dateTime }: SlotEntry) => dateTime.minute() !== 0;
  const hours = slots
    .filter((slot) => !isHalf(slot))
    .map((slot) => {
      if (slot.dateTime.isBefore(earliest)) return { ...slot, ...closed };
      const isHalfTaken = slot.next && isHalf(slot.next) && slot.next.is_end;
      // What has begun before can still end there.
      return isHalfTaken ? { ...slot, ...closed, is_end: true } : { ...slot };
    });
  hours.forEach((slot, index) => {
    slot.prev = hours[index - 1];
    slot.next = hours[index + 1];
  });
  return hours;
}

/** A ground of which the servers say nothing may be shown, but not chosen. */
export const isSoldByHour = (offer?: GroundAvailability): boolean =>
  !offer || (Boolean(offer.list) && Number(offer.price_type) !== perPerson);
