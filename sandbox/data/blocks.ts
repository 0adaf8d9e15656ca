import { type Dayjs, dayjs, now } from 'kovan-util/clock';

/** The courts and times of a block booking. */
export interface BlockTerms {
  stadium_id: number;
  grounds: number[];
  /** 0 Sunday to 6 Saturday */
  weeks: number[];
  /** In minutes since midnight, like `end`. */
  start: number;
  end: number;
  /** First day, as "YYYY-MM-DD". Both `first` and `last` are included. */
  first: string;
  last: string;
  is_exclude: number;
}

export interface BlockSeed extends BlockTerms {
  id: number;
  /** 1 active, 2 cancelled */
  status: number;
  customer: string;
  mobile: string;
  remark: string;
  card_id: number;
}

/**
 * Whether the day is a public holiday with a fixed date. Holidays of the lunar calendar aren't known here.
 */
const isHoliday = (day: Dayjs) => /^(01-01|05-0[1-5]|10-0[1-7])$/.test(day.format('MM-DD'));

export type Session = [from: Dayjs, to: Dayjs];

export function sessionsOf({ weeks, start, end, first, last, is_exclude }: BlockTerms): Session[] {
  return Array.from({ length: dayjs(last).diff(first, 'day') + 1 }, (_, index) =>
    dayjs(first).add(index, 'day'),
  )
    .filter((day) => weeks.includes(day.day()) && !(is_exclude && isHoliday(day)))
    .map((day) => [day.minute(start), day.minute(end)]);
}

const day = (offset: number) => now().add(offset, 'day').format('YYYY-MM-DD');

const defaults = { stadium_id: 101, status: 1, remark: '', card_id: 0, is_exclude: 0 };

/** Returns the block bookings, newest first. */
export const blockSeeds = (): BlockSeed[] => [
  {
    ...defaults,
    id: 303,
    customer: '启航青少年羽毛球培训',
    mobile: '13910010003',
    remark: '暑期班',
    is_exclude: 1,
    grounds: [10107, 10108],
    weeks: [2, 4],
    start: 15 * 60,
    end: 17 * 60,
    first: day(2),
    last: day(57),
  },
  {
    ...defaults,
    id: 302,
    customer: '钱总晨练队',
    mobile: '13910010005',
    card_id: 6004,
    grounds: [10110],
    weeks: [6, 0],
    start: 6 * 60,
    end: 8 * 60,
    first: day(2),
    last: day(29),
  },
  {
    ...defaults,
    id: 301,
    status: 2,
    customer: '远山科技工会',
    mobile: '13910010004',
    grounds: [10103, 10104],
    weeks: [5],
    start: 19 * 60,
    end: 21 * 60,
    first: day(-90),
    last: day(-30),
  },
  {
    ...defaults,
    id: 300,
    stadium_id: 103,
    customer: '西山小学校队',
    mobile: '13910010006',
    grounds: [10304],
    weeks: [2],
    start: 15 * 60,
    end: 17 * 60,
    first: day(2),
    last: day(57),
  },
];
