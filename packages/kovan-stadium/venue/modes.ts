import { dayjs, now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';
import type { VenueRecord } from './types';

const phoneBooking = 2;
const onlineOrders = 4;
const aiVenue = 8;

const has = ({ online_status }: VenueRecord, mode: number) => (Number(online_status) & mode) !== 0;

/* "AI venue" has three meanings, each with its own check: the venue runs as one (`isAIVenue`), its income
   is settled by the rules for AI venues (`isSettledAsAI`), or features are reserved for AI venues
   (`isLockedToAI`, `limitsAI`). */

export const isAIVenue = (record: VenueRecord) => has(record, aiVenue);

/** Whether the venue already runs as an AI venue: its `ai_online_time` has passed. */
export const isAIVenueOnline = (record: VenueRecord) =>
  isAIVenue(record) && !isZero(record.ai_online_time) && dayjs(record.ai_online_time).isBefore(now());

/**
 * Whether income is settled by the rules for AI venues. `method` comes from the settlement summary; the
 * methods for AI venues are below -1.
 */
export const isSettledAsAI = (method: number | string | null | undefined) => Number(method) < -1;

/**
 * Whether features are locked because this isn't an AI venue. `ext_setting.is_limit_ai` is the level of the
 * lock; if `level` is given, checks only for that level.
 */
export function isLockedToAI(record: VenueRecord, level = 0): boolean {
  const lock = Number(record.ext_setting?.is_limit_ai) || 0;
  return lock > 0 && !isAIVenue(record) && (level <= 0 || lock === level);
}

/**
 * Whether the venue's own setting `is_limit_ai` limits AI features. At an AI venue, it does if it is above 0.
 * At other venues, it is the other way round: 0 means limited, but only if the venue takes online orders.
 *
 * If `level` is given, returns whether the setting has exactly that value.
 */
export function limitsAI(record: VenueRecord, level?: number): boolean {
  if (!record.setting) return false;
  const limit = Number(record.setting.is_limit_ai) || 0;
  if (level !== undefined) return limit === level;
  return isAIVenue(record) ? limit > 0 : takesOnlineOrders(record) && limit <= 0;
}

export const takesOnlineOrders = (record: VenueRecord) => has(record, onlineOrders);

/** Whether players can book online, at an AI venue or any other. */
export const isBookedOnline = (record: VenueRecord) => isAIVenue(record) || takesOnlineOrders(record);

/** Whether players can book only by phone. */
export const isBookedByPhone = (record: VenueRecord) => has(record, phoneBooking) && !isBookedOnline(record);
