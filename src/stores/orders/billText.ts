import { endText } from 'kovan-stadium/time';
import { dayjs } from 'kovan-util/clock';
import { formatWeek, isZero } from 'kovan-util/date';
import type { BillRecord } from './types';

/** Returns a string like "05月13日 周一 18:00-20:00", for orders without a `time_desc` from the server. */
export function date_from_bill_text({ valid_time_start, valid_time_end }: BillRecord): string {
  if (isZero(valid_time_start)) return '';
  const start = dayjs(valid_time_start);
  const day = `${start.format('MM月DD日')} ${formatWeek(start)} ${start.format('HH:mm')}`;
  if (isZero(valid_time_end)) return day;
  const end = dayjs(valid_time_end);
  // Treat midnight as the end of the day, not as the start of the next one: compare the second before.
  const isNextDay = end.subtract(1, 'second').isAfter(start, 'day');
  return `${day}-${isNextDay ? '次日' : ''}${endText(end)}`;
}
