import { dayjs } from 'kovan-util/clock';
import { isUnLimit } from 'kovan-util/date';

type End = Parameters<typeof isUnLimit>[0];

/** Long-term validity is written as the present plus so many years. */
export const longTermYears = 50;

/** The end of a validity that the platform has still to check. */
export const waiting_check = '1998-01-01 23:59:59';

export const isWaitingCheckDate = (end: End) => dayjs(end).format('YYYY-MM-DD HH:mm:ss') === waiting_check;

export const isLongTimeValid = (end: End) => isUnLimit(end, longTermYears);
