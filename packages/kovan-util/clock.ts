import dayjs, { type Dayjs } from 'dayjs';
import isoWeek from 'dayjs/plugin/isoWeek';
import updateLocale from 'dayjs/plugin/updateLocale';

dayjs.extend(isoWeek);
dayjs.extend(updateLocale);
dayjs.updateLocale('en', { weekStart: 1 });

let read: () => number = () => Date.now();

/** The one clock of the app. Ask it whenever "now" or "today" is needed; never keep its answer. */
export const now = (): Dayjs => dayjs(read());
export const today = (): string => now().format('YYYY-MM-DD');

export const thisMonth = (): string => now().format('YYYY-MM');

/** That time of the day by the wall clock: a day on which summer time begins or ends hasn't 24 hours. */
export const atHour = (day: string, hour: number): Dayjs =>
  dayjs(day)
    .startOf('day')
    .minute(Math.round(hour * 60));

/** Tests set the time: a text or a function. Without an argument the real time counts again. */
export function setClock(time?: string | (() => number)) {
  if (time === undefined) read = () => Date.now();
  else if (typeof time === 'function') read = time;
  else read = () => dayjs(time).valueOf();
}

export { type Dayjs, dayjs };
