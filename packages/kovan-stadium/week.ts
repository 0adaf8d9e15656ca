import { now } from 'kovan-util/clock';
import { perPerson } from './slot';

/** Whether anything can be booked on a day, for each price type. A value above 0 means yes. */
interface WeekReplyDay {
  per_capital?: number;
  hour_booking?: number;
}

export type WeekReply = Record<string, WeekReplyDay | null>;
export type OpenDays = Record<string, boolean | 0>;

/** Returns today and the next seven days, none of them open for booking yet. */
export const comingDays = (): OpenDays =>
  Object.fromEntries([...Array(8).keys()].map((index) => [now().add(index, 'day').format('YYYY-MM-DD'), 0]));

export function openDays(reply: WeekReply | null | undefined, price_type: number): OpenDays {
  const kind = price_type === perPerson ? 'per_capital' : 'hour_booking';
  const days = Object.entries(reply ?? {}).map(([date, day]) => [date, day ? Number(day[kind]) > 0 : 0]);
  return { ...comingDays(), ...Object.fromEntries(days) };
}
