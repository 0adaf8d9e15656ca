import dayjs, { type Dayjs, type PluginFunc } from 'dayjs';
import { createAtom } from 'mobx';

/** The internals of a `dayjs` object that the plugin `venueTime` uses. */
interface DayjsInternals extends Record<'$y' | '$M' | '$D' | '$W' | '$H' | '$m' | '$s' | '$ms', number> {
  /** The local time at the venue, stored as if it were UTC. */
  $d: Date;
  $u: boolean;
  parse: (config: { date: unknown; utc?: boolean }) => void;
  init: () => void;
  utcOffset: () => number;
  valueOf: () => number;
  toDate: (type?: 's') => Date;
  toISOString: () => string;
}

/** The venues' UTC offset in minutes. China has no daylight saving time. */
const offset = 8 * 60;
const offsetMs = offset * 60_000;

let read: () => number = () => Date.now();

/** Whether a value is an exact point in time. Otherwise it is a string with the local time at the venue. */
const isExactTime = (date: unknown) =>
  typeof date !== 'string' || /:\d\d(\.\d+)? ?(Z|[+-]\d\d:?\d\d)$|GMT/i.test(date);

/** Rewrites "2026.05.13" with dashes and removes China's own UTC offset, which was +09:00 in some summers. */
const normalizeDateText = (text: string) =>
  text.replace(/^(\d{4})\.(\d\d?)\.(\d\d?)/, '$1-$2-$3').replace(/(:\d\d) ?\+0[89]:?00$/, '$1');

/**
 * A plugin that makes `dayjs` use the local time at the venue, regardless of the phone's time zone and
 * daylight saving time. The servers send times in the same local time.
 */
const venueTime: PluginFunc = (_options, { prototype }) => {
  const proto = prototype as unknown as DayjsInternals;
  const { parse } = proto;
  Object.assign(proto, {
    parse(config) {
      this.$u = true;
      // Treat a missing date as invalid. By default, dayjs would return the current time: use `now` for that.
      const { date: given = null } = config;
      const date = typeof given === 'string' ? normalizeDateText(given) : given;
      parse.call(this, { ...config, date, utc: true });
      // Don't convert twice: dayjs passes `utc` when it copies its own objects, which have already been
      // converted.
      if (config.utc || date === null || !isExactTime(date)) return;
      this.$d = new Date(this.$d.getTime() + offsetMs);
      this.init();
    },
    init() {
      const { $d } = this;
      this.$y = $d.getUTCFullYear();
      this.$M = $d.getUTCMonth();
      this.$D = $d.getUTCDate();
      this.$W = $d.getUTCDay();
      this.$H = $d.getUTCHours();
      this.$m = $d.getUTCMinutes();
      this.$s = $d.getUTCSeconds();
      this.$ms = $d.getUTCMilliseconds();
    },
    utcOffset: () => offset,
    valueOf() {
      return this.$d.getTime() - offsetMs;
    },
    toDate(type) {
      return new Date(type ? this.$d : this.valueOf());
    },
    toISOString() {
      return this.toDate().toISOString();
    },
  } satisfies Partial<DayjsInternals> & ThisType<DayjsInternals>);
};

dayjs.extend(venueTime);
dayjs.Ls.en!.weekStart = 1;

/** Returns the current time from the app's only clock. Call it whenever needed; never store the result. */
export const now = (): Dayjs => dayjs(read());

const dayOfNow = () => now().format('YYYY-MM-DD');

/** The date that `today` last returned to its observers. Empty while nothing observes `today`. */
let observedDay = '';
let timer: ReturnType<typeof setTimeout> | undefined;

/**
 * Checks every minute whether a new day has begun. The app also calls this when it wakes up, because timers
 * stop while a phone sleeps.
 */
export function checkForNewDay() {
  if (!observedDay) return;
  clearTimeout(timer);
  timer = setTimeout(checkForNewDay, 60_000 - (read() % 60_000));
  if (observedDay === dayOfNow()) return;
  observedDay = dayOfNow();
  dayBegins.reportChanged();
}

const dayBegins = createAtom(
  'day',
  () => {
    observedDay = dayOfNow();
    checkForNewDay();
  },
  () => {
    observedDay = '';
    clearTimeout(timer);
  },
);

/** Returns the current date. Observers run again when the next day begins. */
export function today(): string {
  dayBegins.reportObserved();
  return dayOfNow();
}

export const thisMonth = (): string => today().slice(0, 7);

/** Returns the given time on `day`; an `hour` of 19.5 means 19:30. */
export const atHour = (day: string, hour: number): Dayjs =>
  dayjs(day)
    .startOf('day')
    .minute(Math.round(hour * 60));

/**
 * Sets the clock for tests, to a fixed time or to a function that returns milliseconds. Without an argument,
 * restores the real time.
 */
export function setClock(time?: string | (() => number)) {
  if (time === undefined) read = () => Date.now();
  else if (typeof time === 'function') read = time;
  else {
    const fixed = dayjs(time).valueOf();
    read = () => fixed;
  }
  checkForNewDay();
}

export { type Dayjs, dayjs };
