/** A court. The id is unique within the platform. */
export interface GroundSeed {
  id: number;
  stadium_id: number;
  name: string;
  /** 0-based position in the venue's list of courts. */
  sn: number;
}

/**
 * The price of some of a venue's courts, on some weekdays during some hours. If several rows match, the first
 * one applies.
 */
export interface PriceSeed {
  id: number;
  stadium_id: number;
  /** 0 per hour, 1 per person */
  price_type: 0 | 1;
  /** 0 Sunday to 6 Saturday */
  weeks: number[];
  hour_from: number;
  hour_to: number;
  min_from?: number;
  min_to?: number;
  grounds: number[];
  /** In fen, per hour or per person. */
  price: number;
}

/** A weekly period during which the venue is closed. */
export interface ClosureSeed {
  id: number;
  stadium_id: number;
  weeks: number[];
  /** "HH:mm" */
  time_start: string;
  time_end: string;
  /** 1 if the closure is in force. */
  status: number;
}

const everyDay = [0, 1, 2, 3, 4, 5, 6];
const workdays = [1, 2, 3, 4, 5];
const weekend = [0, 6];

const courts = (stadium_id: number, count: number): GroundSeed[] =>
  Array.from({ length: count }, (_, sn) => ({
    id: stadium_id * 100 + sn + 1,
    stadium_id,
    name: `${sn + 1}号片场`,
    sn,
  }));

/** The courts of all venues. Their ids begin with the venue's: the first court of venue 101 is 10101. */
export const grounds: GroundSeed[] = [
  ...courts(101, 10),
  ...courts(102, 6),
  ...courts(103, 4),
  ...courts(104, 5),
  ...courts(105, 4),
  ...courts(106, 4),
  ...courts(107, 4),
];

let priceId = 800;
const price = (
  stadium_id: number,
  [from, to]: [from: number, to: number],
  weeks: number[],
  [hour_from, hour_to]: [from: number, to: number],
  fen: number,
  price_type: 0 | 1 = 0,
): PriceSeed => ({
  id: ++priceId,
  stadium_id,
  price_type,
  weeks,
  hour_from,
  hour_to,
  grounds: grounds
    .filter((one) => one.stadium_id === stadium_id && one.sn >= from - 1 && one.sn < to)
    .map(({ id }) => id),
  price: fen,
});

export const prices: PriceSeed[] = [
  // Venue 101 is open day and night. Courts 9 and 10 are sold per person on weekday mornings. Courts 1 and 2
  // have a better floor and cost more, except at night.
  price(101, [9, 10], workdays, [8, 10], 1500, 1),
  price(101, [1, 10], everyDay, [0, 8], 2550),
  price(101, [1, 2], everyDay, [18, 22], 9800),
  price(101, [3, 10], everyDay, [18, 22], 7040),
  price(101, [1, 2], everyDay, [8, 24], 6000),
  price(101, [3, 10], workdays, [8, 24], 4000),
  price(101, [3, 10], weekend, [8, 24], 5500),
  price(102, [1, 6], workdays, [8, 17], 3000),
  price(102, [1, 6], workdays, [17, 22], 5000),
  price(102, [1, 6], weekend, [8, 22], 6050),
  price(103, [1, 4], everyDay, [9, 21], 3500),
  price(104, [1, 5], workdays, [9, 18], 3000),
  price(104, [1, 5], workdays, [18, 22], 4550),
  price(104, [1, 5], weekend, [9, 22], 5000),
  price(105, [1, 4], everyDay, [9, 22], 3500),
  price(106, [1, 4], everyDay, [9, 22], 4000),
  price(107, [1, 4], everyDay, [9, 22], 3000),
];

export const closures: ClosureSeed[] = [
  { id: 901, stadium_id: 101, weeks: [1], time_start: '03:00', time_end: '05:00', status: 1 },
  { id: 902, stadium_id: 102, weeks: workdays, time_start: '12:00', time_end: '13:00', status: 1 },
];

const hourOf = (time: string) => Number(time.slice(0, 2)) + Number(time.slice(3, 5)) / 60;

/**
 * Returns the price row of a court at an hour (7.5 is half past seven), or `undefined` while the venue is
 * closed.
 */
export function priceAt(
  { prices, closures }: { prices: PriceSeed[]; closures: ClosureSeed[] },
  ground: Pick<GroundSeed, 'id' | 'stadium_id'>,
  weekday: number,
  hour: number,
): PriceSeed | undefined {
  const closed = closures.some(
    ({ stadium_id, weeks, time_start, time_end, status }) =>
      status === 1 &&
      stadium_id === ground.stadium_id &&
      weeks.includes(weekday) &&
      hour >= hourOf(time_start) &&
      hour < hourOf(time_end),
  );
  if (closed) return undefined;
  return prices.find(
    ({ grounds, weeks, hour_from, hour_to, min_from = 0, min_to = 0 }) =>
      grounds.includes(ground.id) &&
      weeks.includes(weekday) &&
      hour >= hour_from + min_from / 60 &&
      hour < hour_to + min_to / 60,
  );
}
