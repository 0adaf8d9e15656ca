import { atHour, type Dayjs, dayjs, now } from 'kovan-util/clock';
import { dayOf, type Period, timeText } from './time';

const earliestStart = (leadHours: number) => now().add(leadHours, 'hour');
const minuteOf = (time: Dayjs) => time.hour() * 60 + time.minute();
const hourAfter = (time: Dayjs) => time.startOf('hour').add(1, 'hour');

/**
 * Takes a chosen period to another day at the same time of day. What would begin within the lead time begins when
 * that is over.
 */
export function carryTo(day: string, { start_time, end_time }: Period, leadHours = 0): Period {
  const onDay = (minutes: number) => atHour(day, minutes / 60);
  const earliest = earliestStart(leadHours);
  const old = dayjs(start_time);
  const same = onDay(minuteOf(old));
  const moved = same.isBefore(earliest) ? earliest : same;
  const start = leadHours > 0 ? moved.startOf('hour') : moved;
  if (!end_time) return { start_time: timeText(start), end_time };

  // An end at 00:00 is that of the day, one at 00:30 is not.
  const end = onDay(minuteOf(dayjs(end_time)) || 24 * 60);
  return {
    start_time: timeText(start),
    end_time: timeText(end.isAfter(start) ? end : start.add(1, 'hour').startOf('minute')),
  };
}

/**
 * The start to take to that day: the chosen one, or the next full hour when its time of day has passed there.
 * `hourEnd` is given when it lies in the hour that is running.
 */
export function startFor(day: string, start_time: string, leadHours = 0) {
  const earliest = earliestStart(leadHours);
  const next = { start_time: timeText(hourAfter(earliest)), hourEnd: undefined };
  if (!start_time) return next;
  const start = dayjs(start_time);
  const kept = { start_time: timeText(start), hourEnd: undefined };
  if (day !== dayOf(timeText(earliest)) || start.hour() > earliest.hour()) return kept;
  if (start.hour() < earliest.hour() || hourAfter(start).diff(start, 'minute') <= 5) return next;
  return { ...kept, hourEnd: next.start_time };
}
