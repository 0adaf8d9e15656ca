import { isUnLimit } from 'kovan-util/date';

type End = Parameters<typeof isUnLimit>[0];

/** Long-term validity is written as the present plus so many years. */
export const longTermYears = 50;

export const isLongTimeValid = (end: End) => isUnLimit(end, longTermYears);
