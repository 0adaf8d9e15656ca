import { now } from 'kovan-util/clock';
import { perPerson } from './slot';

/** What the server has on offer on a day, by price kind. */
interface WeekReplyDay {
  per_capital?: number;
  hour_booking?: number;
}

export type WeekReply = Record<string, WeekReplyDay | null>;
export type Weekdays = Record<string, boolean | 0>;

/** Today and the seven days after it, none of them open yet. */
export const comingDays = (): Weekdays =>
  Object.fromEntries([...Array(8).keys()].map((index) => [now().add(index, 'day').format('YYYY-MM-DD'), 0]));

export function openDays(reply: WeekReply | null | undefined, price_type: number): Weekdays {
  const kind = price_type === perPerson ? 'per_capital' : 'hour_booking';
  const days = Object.entries(reply ?? {}).map(([date, day]) => [date, day ? Number(day[kind]) > 0 : 0]);
  return { ...comingDays(), ...Object.fromEntries(days) };
}
