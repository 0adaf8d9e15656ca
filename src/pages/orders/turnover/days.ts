import { rootStore } from 'kovan-state/rootStore';
import { today } from 'kovan-util/clock';
import type { DayFigures } from '@/stores/home/turnoverService';
import { type Fields, wholeOf } from './kinds';

/** A day of a month list; the page of that day gets it as `income`. */
export interface DayRow {
  /** "YYYY-MM-DD" */
  d: string;
  total_fee: number;
  total_count: number;
  [figure: string]: unknown;
}

/** Today has its own page, and before the venue went online there was nothing to count. */
export const isListedDay = (day: string) =>
  day < today() && !rootStore.stadium.is_less_than_online_time(`${day} 23:59:59`);

/** The days on which there was something, the newest first. Without `total`, a day is the sum of its parts. */
export const dayRows = (days: DayFigures | null, parts: Fields[], total?: Fields): DayRow[] =>
  Object.entries(days ?? {})
    .filter(([day]) => isListedDay(day))
    .sort(([one], [other]) => other.localeCompare(one))
    .map(([d, figures]) => {
      const { fen, count } = wholeOf(figures ?? {}, total, parts);
      return { ...figures, d, total_fee: fen, total_count: count };
    })
    .filter(({ total_fee, total_count }) => total_fee > 0 || total_count > 0);
