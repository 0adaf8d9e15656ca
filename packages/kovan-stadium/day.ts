import { atHour, type Dayjs, dayjs } from 'kovan-util/clock';
import { formatNumber } from 'kovan-util/number';
import type { DayReply, SlotEntry, SlotReply } from './slot';
import { oneMinute, timeText } from './time';

export interface DayRequest {
  date: string;
  price_type: number;
  now: Dayjs;
}

const allHours = [...Array(24).keys()];
const closed = { avaliable: 0, leave_count: 0 };

const closedSlot = (time: Dayjs, time_code: number): SlotReply => ({
  time_code,
  date_time: timeText(time),
  ...closed,
  price: 0,
  price_type: 0,
  price_types: [0],
  time_type: 0,
  hold_type: 0,
  order_info: undefined,
});

/** Returns a day with only closed slots, to show if the server sent no slots. */
function closedDay(date: string, codes: string[]): SlotReply[] {
  const hours = codes.map(Number).filter((code) => code < 24);
  return (hours.length ? hours : allHours).map((code) => closedSlot(atHour(date, code), code));
}

const isOffered = ({ price_type, price_types }: SlotReply, requestedType: number): boolean =>
  Number(price_type ?? requestedType) === requestedType || (price_types?.length ?? 1) !== 1;

/**
 * Returns a function that checks whether a slot is over. The current slot counts as over shortly before its
 * end, because no booking can start in it any more.
 */
function createIsOver(now: Dayjs) {
  const time = now.valueOf();
  const lastHour = now.startOf('hour').valueOf() - oneMinute;
  return (start: number, isHalf: boolean): boolean => {
    if (start >= time) return false;
    const lastMinute = start + (isHalf ? 29 : 59) * oneMinute;
    return start < lastHour || lastMinute - time < 6 * oneMinute;
  };
}

function slotOf(reply: SlotReply, dateTime: Dayjs, isOver: ReturnType<typeof createIsOver>): SlotEntry {
  const [src_avaliable, src_leave_count] = [Number(reply.avaliable) || 0, Number(reply.leave_count) || 0];
  const avaliable = src_leave_count === 0 ? 0 : src_avaliable;
  const over = isOver(dateTime.valueOf(), Boolean(reply.is_half_time));
  const tually = src_avaliable > 0 && src_leave_count > 0 && !over;
  const [hours, minutes] = [dateTime.hour(), dateTime.minute()];
  // Computed fields override those of the same name in the response.
  return {
    price_types: [0],
    ...reply,
    src_avaliable,
    src_leave_count,
    tually,
    tually_visible: over ? 0 : avaliable,
    is_start: tually,
    is_end: false,
    dateTime,
    hour: hours + minutes / 60,
    hourMin: `${formatNumber(hours)}:${formatNumber(minutes)}`,
    prev: undefined,
    next: undefined,
    avaliable,
    leave_count: src_leave_count,
  };
}

/**
 * Links neighbouring slots, and marks the end of each run of free slots. Slots that have already started
 * aren't part of a run.
 */
function linkSlots(slots: SlotEntry[], now: number) {
  let isInRun = false;
  slots.forEach((slot, index) => {
    slot.prev = slots[index - 1];
    slot.next = slots[index + 1];
    if (slot.dateTime.valueOf() < now) {
      isInRun = false;
      return;
    }
    slot.is_end = isInRun && slot.avaliable <= 0;
    isInRun = slot.avaliable > 0;
  });
}

/**
 * Returns the slots of a day in chronological order. Adds a slot at 24:00, so that the user can choose
 * midnight as the end of a booking. `isKnown` is false if the server sent no slots.
 */
export function buildDay(reply: DayReply | null | undefined, { date, price_type, now }: DayRequest) {
  const received: SlotReply[] = Object.values(reply ?? {}).filter((slot) => slot?.date_time);
  const replies = received.length
    ? received.map((slot) => (isOffered(slot, price_type) ? slot : { ...slot, ...closed }))
    : closedDay(date, Object.keys(reply ?? {}));
  const isOver = createIsOver(now);
  const slots = replies
    .map((slot) => slotOf(slot, dayjs(slot.date_time), isOver))
    .sort((one, other) => one.dateTime.valueOf() - other.dateTime.valueOf());
  const midnight = (slots[0]?.dateTime ?? dayjs(date)).startOf('day').add(1, 'day');
  slots.push({ ...slotOf(closedSlot(midnight, 24), midnight, isOver), hour: 24, hourMin: '24:00' });
  linkSlots(slots, now.valueOf());
  return { slots, isKnown: received.length > 0 };
}

/** Returns the value of `field` for every slot, keyed by the slot's hour. */
export const byHour = (slots: SlotEntry[], field: 'avaliable' | 'tually_visible' | 'leave_count') =>
  Object.fromEntries(slots.map((slot) => [slot.hour, slot[field]])) as Record<number, number>;

export const noHours = (): Record<number, number> => Object.fromEntries(allHours.map((hour) => [hour, 0]));
