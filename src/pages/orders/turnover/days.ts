import { rootStore } from 'kovan-state/rootStore';
import { today } from 'kovan-util/clock';
import type { DayFigures } from '@/stores/home/turnoverService';
import { type FigureFields, totalOf } from './kinds';

/** A row in the list of days. Passed to the day's page as the `income` param. */
export interface DayRow {
  /** The day, as "YYYY-MM-DD". */
  d: string;
  total_fee: number;
  total_count: number;
  [figure: string]: unknown;
}

/**
 * Whether a list of past days includes `day`. Today has its own page, and there is no data from before the
 * venue went online.
 */
export const isListedDay = (day: string) =>
  day < today() && !rootStore.stadium.is_less_than_online_time(`${day} 23:59:59`);

/**
 * Returns a row for each day of a month, newest first. Leaves out days whose totals are 0 and days that
 * aren't listed, such as today: see `isListedDay`. If `total` is omitted, a day's total is the sum of its
 * parts.
 */
export const dayRows = (days: DayFigures | null, parts: FigureFields[], total?: FigureFields): DayRow[] =>
  Object.entries(days ?? {})
    .filter(([day]) => isListedDay(day))
    .sort(([one], [other]) => other.localeCompare(one))
    .map(([d, figures]) => {
      const { fen, count } = totalOf(figures ?? {}, total, parts);
      return { ...figures, d, total_fee: fen, total_count: count };
    })
    .filter(({ total_fee, total_count }) => total_fee > 0 || total_count > 0);
