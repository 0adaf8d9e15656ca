import { dayjs, now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import type { VenueRecord } from './types';

const byPhone = 2;
const byOrders = 4;
const asAI = 8;

const has = ({ online_status }: VenueRecord, mode: number) => (Number(online_status) & mode) !== 0;

/*
 * Three things go by the name of "AI venue". Ask for the one that you mean: the venue runs as one (`isAIVenue`),
 * its income is settled by their rules (`isSettledAsAI`), or functions are kept for them (`isLockedToAI`,
 * `limitsAI`).
 */

export const isAIVenue = (record: VenueRecord) => has(record, asAI);

/** Its first day as an AI venue has come. */
export const isAIVenueOnline = (record: VenueRecord) =>
  isAIVenue(record) && !isZero(record.ai_online_time) && dayjs(record.ai_online_time).isBefore(now());

/** `method` is that of the settlement summary. */
export const isSettledAsAI = (method: number | string | null | undefined) => Number(method) < -1;

/** The lock has levels; with one given only that one counts. */
export function isLockedToAI(record: VenueRecord, level = 0): boolean {
  const lock = Number(record.ext_setting?.is_limit_ai) || 0;
  return lock > 0 && !isAIVenue(record) && (level <= 0 || lock === level);
}

/** The switch among the venue's own settings, which counts the other way round until it is an AI venue. */
export function limitsAI(record: VenueRecord, level?: number): boolean {
  if (!record.setting) return false;
  const limit = Number(record.setting.is_limit_ai) || 0;
  if (level !== undefined) return limit === level;
  return isAIVenue(record) ? limit > 0 : isCooperating(record) && limit <= 0;
}

/** Takes orders online. */
export const isCooperating = (record: VenueRecord) => has(record, byOrders);

/** Players book through the platform, whether it is an AI venue or not. */
export const isBookedOnline = (record: VenueRecord) => isAIVenue(record) || isCooperating(record);

/** Is booked by phone and in no other way. */
export const isBookedByPhone = (record: VenueRecord) => has(record, byPhone) && !isBookedOnline(record);
