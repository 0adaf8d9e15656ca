import { atHour, type Dayjs, dayjs, now } from 'kovan-util/clock';
import { dayOf, type Period, timeText } from './time';

const earliestStart = (leadHours: number) => now().add(leadHours, 'hour');
const minuteOf = (time: Dayjs) => time.hour() * 60 + time.minute();
const hourAfter = (time: Dayjs) => time.startOf('hour').add(1, 'hour');

/**
 * Moves a chosen period to the same time on another day, or to the current time if that has passed. With a
 * lead time, the end of the lead time counts as the current time, and the start is always rounded down to the
 * full hour.
 */
export function carryTo(day: string, { start_time, end_time }: Period, leadHours = 0): Period {
  const onDay = (minutes: number) => atHour(day, minutes / 60);
  const earliest = earliestStart(leadHours);
  const old = dayjs(start_time);
  const sameTime = onDay(minuteOf(old));
  const moved = sameTime.isBefore(earliest) ? earliest : sameTime;
  const start = leadHours > 0 ? moved.startOf('hour') : moved;
  if (!end_time) return { start_time: timeText(start), end_time };

  // An end at 00:00 means the end of the day. Any later end, even 00:30, is a time within the day.
  const end = onDay(minuteOf(dayjs(end_time)) || 24 * 60);
  return {
    start_time: timeText(start),
    end_time: timeText(end.isAfter(start) ? end : start.add(1, 'hour').startOf('minute')),
  };
}

/**
 * Returns the start of a booking that is being moved to `day`. The result may still have another date, which
 * the caller has to change.
 *
 * Normally, this is the chosen start. It is the next full hour if no start is chosen, or if the chosen hour
 * is already over on `day`.
 *
 * A start in the last five minutes of the current hour also moves to the next full hour. Any other start in
 * the current hour stays, and `hourEnd` is the end of that hour: the caller can end the booking there.
 *
 * With a lead time, the end of the lead time counts as the current time.
 */
export function startFor(day: string, start_time: string, leadHours = 0) {
  const earliest = earliestStart(leadHours);
  const next = { start_time: timeText(hourAfter(earliest)), hourEnd: undefined };
  if (!start_time) return next;
  const start = dayjs(start_time);
  const chosen = { start_time: timeText(start), hourEnd: undefined };
  if (day !== dayOf(timeText(earliest)) || start.hour() > earliest.hour()) return chosen;
  if (start.hour() < earliest.hour() || hourAfter(start).diff(start, 'minute') <= 5) return next;
  return { ...chosen, hourEnd: next.start_time };
}
