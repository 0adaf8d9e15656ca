import { dayjs } from 'kovan-util/clock';
import { isUnLimit, isZero } from 'kovan-util/date';

type End = Parameters<typeof isUnLimit>[0];

/** Long-term validity is written as the present plus so many years. */
export const longTermYears = 50;

export const isLongTimeValid = (end: End) => isUnLimit(end, longTermYears);

/** An end long past stands for none, too. */
export const isEndless = ({ valid_time_end: end = '' }: { valid_time_end?: string }): boolean =>
  isZero(end) || end < '2000-10-01';

/** Whether it holds for ever, in whichever way that was written. */
export const isForEver = (card: { valid_time_end?: string }): boolean =>
  isEndless(card) || isLongTimeValid(card.valid_time_end);

/** In place of an end, for a membership that the platform still has to check. Kept for callers. */
export const waiting_check = '1998-01-01 23:59:59';

export const isWaitingCheckDate = (end: End): boolean =>
  dayjs(end).format('YYYY-MM-DD HH:mm:ss') === waiting_check;
