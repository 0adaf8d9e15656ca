import { dayjs } from 'kovan-util/clock';
import { isUnLimit, isZero } from 'kovan-util/date';

type End = Parameters<typeof isUnLimit>[0];

/** Long-term validity is stored as an end date this many years from now. */
export const longTermYears = 50;

export const isLongTimeValid = (end: End) => isUnLimit(end, longTermYears);

/** Whether the card has no end date. A date before October 2000 also means that there is none. */
export const hasNoEndDate = ({ valid_time_end: end = '' }: { valid_time_end?: string }): boolean =>
  isZero(end) || end < '2000-10-01';

/** Whether the card is valid forever: without an end date, or with a distant one. */
export const isValidForever = (card: { valid_time_end?: string }): boolean =>
  hasNoEndDate(card) || isLongTimeValid(card.valid_time_end);

/**
 * Stored instead of an end date for a membership that the platform still has to check. Kept for code outside
 * this repository.
 */
export const waiting_check = '1998-01-01 23:59:59';

export const isWaitingCheckDate = (end: End): boolean =>
  dayjs(end).format('YYYY-MM-DD HH:mm:ss') === waiting_check;
