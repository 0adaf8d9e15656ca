import { dayjs, now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';

/** Returns the days left until an authorisation ends, such as `(3天)`, or `(已过期)`. */
export function daysLeft(end: string): string {
  if (isZero(end)) return '';
  const days = dayjs(end).diff(now(), 'day');
  return days < 0 ? '(已过期)' : `(${days + 1}天)`;
}
