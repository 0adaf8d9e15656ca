import { type Dayjs, dayjs } from 'kovan-util/clock';

export const oneMinute = 60_000;
export const oneHour = 60 * oneMinute;

/** A chosen start and (exclusive) end, as "YYYY-MM-DD HH:mm:ss". Empty if not chosen. */
export interface Period {
  start_time: string;
  end_time: string;
}

const form = 'YYYY-MM-DD HH:mm:ss';

/** Formats a time as "YYYY-MM-DD HH:mm:ss", the format in which all chosen times are stored and sent. */
export const timeText = (time: Dayjs): string => time.format(form);

/** Like `timeText`, for a string in any date-time format. An empty string stays empty. */
export const normalizeTime = (text?: string): string =>
  !text || (text.length === form.length && text[10] === ' ') ? (text ?? '') : timeText(dayjs(text));

/** Returns the end of a period as "HH:mm"; midnight is "24:00". */
export const endText = (time: Dayjs | string): string =>
  dayjs(time).format('HH:mm').replace('00:00', '24:00');

/** Returns the date part of a date or date-time string. */
export const dayOf = (text: string): string => text.slice(0, 10);

/** Returns the hour of a date-time string: 19 for any time from 19:00 to 19:59. */
export const hourOf = (time: string): number => Number(time.slice(11, 13));

/** Returns the length of a period in whole hours, rounded down; 0 if its start or end is missing. */
export const hoursBetween = ({ start_time, end_time }: Period): number =>
  start_time && end_time ? dayjs(end_time).diff(start_time, 'hour') : 0;

/**
 * Returns the length of a period, such as "2小时", "1.5小时", "1小时43分钟" or "10分钟". Ignores the seconds. Empty if
 * the start or end is missing.
 */
export function durationText({ start_time, end_time }: Period): string {
  if (!start_time || !end_time) return '';
  const minutes = dayjs(end_time).diff(dayjs(start_time).startOf('minute'), 'minute');
  if (minutes < 60) return `${minutes}分钟`;
  return minutes % 30 ? `${Math.trunc(minutes / 60)}小时${minutes % 60}分钟` : `${minutes / 60}小时`;
}
