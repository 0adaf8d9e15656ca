import dayjs, { type Dayjs, type PluginFunc } from 'dayjs';
import { createAtom } from 'mobx';

/** What a plugin of dayjs finds besides the public methods. */
interface Inner extends Record<'$y' | '$M' | '$D' | '$W' | '$H' | '$m' | '$s' | '$ms', number> {
  /** The time on the wall, written down as if it were that of Greenwich. */
  $d: Date;
  $u: boolean;
  parse: (config: { date: unknown; utc?: boolean }) => void;
  init: () => void;
  utcOffset: () => number;
  valueOf: () => number;
  toDate: (type?: 's') => Date;
  toISOString: () => string;
}

/** Minutes from Greenwich to the venues. They know no summer time. */
const offset = 8 * 60;
const ahead = offset * 60_000;

let read: () => number = () => Date.now();

/** A moment, and no text that tells what the clock on the wall shows. */
const isMoment = (date: unknown) =>
  typeof date !== 'string' || /:\d\d(\.\d+)? ?(Z|[+-]\d\d:?\d\d)$|GMT/i.test(date);

/** "2026.05.13" too, and without China's own zone, which was +09:00 in some summers. */
const plain = (text: string) =>
  text.replace(/^(\d{4})\.(\d\d?)\.(\d\d?)/, '$1-$2-$3').replace(/(:\d\d) ?\+0[89]:?00$/, '$1');

/**
 * The servers' texts are the time at the venue. So is every time in the app, wherever the phone is and whatever
 * summer time does there.
 */
const venueTime: PluginFunc = (_options, { prototype }) => {
  const proto = prototype as unknown as Inner;
  const { parse } = proto;
  Object.assign(proto, {
    parse(config) {
      this.$u = true;
      // Without a time there is none: only `now` says that it is the present.
      const { date: given = null } = config;
      const date = typeof given === 'string' ? plain(given) : given;
      parse.call(this, { ...config, date, utc: true });
      // Its own copies come with `utc`.
      if (config.utc || date === null || !isMoment(date)) return;
      this.$d = new Date(this.$d.getTime() + ahead);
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
      return this.$d.getTime() - ahead;
    },
    toDate(type) {
      return new Date(type ? this.$d : this.valueOf());
    },
    toISOString() {
      return this.toDate().toISOString();
    },
  } satisfies Partial<Inner> & ThisType<Inner>);
};

dayjs.extend(venueTime);
dayjs.Ls.en!.weekStart = 1;

/** The one clock of the app. Ask it whenever "now" or "today" is needed; never keep its answer. */
export const now = (): Dayjs => dayjs(read());

const dayOfNow = () => now().format('YYYY-MM-DD');

/** The day that observers know; nothing while there are none. */
let known = '';
let timer: ReturnType<typeof setTimeout> | undefined;

/** Looks every minute. A phone may sleep from one day into the next: when it wakes, the app asks for it at once. */
export function followDay() {
  if (!known) return;
  clearTimeout(timer);
  timer = setTimeout(followDay, 60_000 - (read() % 60_000));
  if (known === dayOfNow()) return;
  known = dayOfNow();
  dayBegins.reportChanged();
}

const dayBegins = createAtom(
  'day',
  () => {
    known = dayOfNow();
    followDay();
  },
  () => {
    known = '';
    clearTimeout(timer);
  },
);

/** Whoever draws or asks by it does so anew when the next day begins. */
export function today(): string {
  dayBegins.reportObserved();
  return dayOfNow();
}

export const thisMonth = (): string => today().slice(0, 7);

/** That time of the day, as 19.5 for half past seven in the evening. */
export const atHour = (day: string, hour: number): Dayjs =>
  dayjs(day)
    .startOf('day')
    .minute(Math.round(hour * 60));

/** Tests set the time: a text or a function. Without an argument the real time counts again. */
export function setClock(time?: string | (() => number)) {
  if (time === undefined) read = () => Date.now();
  else if (typeof time === 'function') read = time;
  else {
    const fixed = dayjs(time).valueOf();
    read = () => fixed;
  }
  followDay();
}

export { type Dayjs, dayjs };
