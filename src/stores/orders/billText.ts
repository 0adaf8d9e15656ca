import { dayjs } from 'kovan-util/clock';
import { formatWeek, isZero } from 'kovan-util/date';
import type { BillRecord } from './types';

/** "05月13日 周一 18:00-20:00", for orders that come without a wording of the server's. */
export function date_from_bill_text({ valid_time_start, valid_time_end }: BillRecord): string {
  if (isZero(valid_time_start)) return '';
  const start = dayjs(valid_time_start);
  const day = `${start.format('MM月DD日')} ${formatWeek(start)} ${start.format('HH:mm')}`;
  if (isZero(valid_time_end)) return day;
  const end = dayjs(valid_time_end);
  const time = end.format('HH:mm');
  if (end.isSame(start, 'day')) return `${day}-${time}`;
  return time === '00:00' ? `${day}-24:00` : `${day}-次日${time}`;
}
