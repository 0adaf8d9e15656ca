import { dayjs, today } from 'kovan-util/clock';

/**
 * Formats the time of a message as briefly as possible. Observers that use it re-render when the next day
 * begins.
 */
export function showTime(createdAt: number): string {
  const [time, present] = [dayjs(createdAt), dayjs(today())];
  const clock = time.format('HH:mm');
  if (time.isSame(present, 'day')) return clock;
  if (time.isSame(present.subtract(1, 'day'), 'day')) return `昨天 ${clock}`;
  return time.format(time.isSame(present, 'year') ? 'M月D日 HH:mm' : 'YYYY年M月D日 HH:mm');
}
