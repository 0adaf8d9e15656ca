import { type Dayjs, dayjs } from 'kovan-util/clock';

export const oneMinute = 60_000;
export const oneHour = 60 * oneMinute;

/** A chosen start and end (exclusive), "YYYY-MM-DD HH:mm:ss". Empty: not chosen. */
export interface Period {
  start_time: string;
  end_time: string;
}

const form = 'YYYY-MM-DD HH:mm:ss';

/** The form in which every chosen time is kept and sent. */
export const timeText = (time: Dayjs): string => time.format(form);

/** The same for a text of any date-time form; an empty one stays empty. */
export const plainTime = (text?: string): string =>
  !text || (text.length === form.length && text[10] === ' ') ? (text ?? '') : timeText(dayjs(text));

/** "21:00" for the end of a period; midnight closes its day as "24:00". */
export const endText = (time: Dayjs | string): string =>
  dayjs(time).format('HH:mm').replace('00:00', '24:00');

/** The day of a date or date-time text. */
export const dayOf = (text: string): string => text.slice(0, 10);

/** 19 for any time from 19:00 to 19:59. */
export const hourOf = (time: string): number => Number(time.slice(11, 13));

/** Cut to whole hours; 0 while one of the two is missing. */
export const hoursBetween = ({ start_time, end_time }: Period): number =>
  start_time && end_time ? dayjs(end_time).diff(start_time, 'hour') : 0;

/** "2小时", "1.5小时", "1小时43分钟", "10分钟": by the minutes that the two times show. Empty while one is missing. */
export function lengthText({ start_time, end_time }: Period): string {
  if (!start_time || !end_time) return '';
  const minutes = dayjs(end_time).diff(dayjs(start_time).startOf('minute'), 'minute');
  if (minutes < 60) return `${minutes}分钟`;
  return minutes % 30 ? `${Math.trunc(minutes / 60)}小时${minutes % 60}分钟` : `${minutes / 60}小时`;
}
