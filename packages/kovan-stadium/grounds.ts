import { hourOf } from './time';

/** A time slot of a court. */
export interface GroundSlot {
  valid_time_start: string;
  /** Whether the slot is already booked. */
  ordered?: number | boolean;
  [more: string]: unknown;
}

/** Whether a court can be booked for the chosen period, and its price. */
export interface GroundAvailability {
  can_be_ordered: boolean;
  /** Price of the whole period, in fen. */
  real_fee: number;
  price_type: number;
  list?: GroundSlot[];
  /** `list`, keyed by start hour; 7.5 means half past seven. */
  hours?: Record<number, GroundSlot>;
}

export type GroundMap = Record<string, GroundAvailability>;

/**
 * Marks courts as not bookable if their `price_type` isn't the requested one, even if the server says that
 * they are free.
 */
export const limitToPriceType = (grounds: GroundMap | null | undefined, price_type: number): GroundMap =>
  Object.fromEntries(
    Object.entries(grounds ?? {}).map(([id, ground]) => {
      const fits = Number(ground.price_type ?? price_type) === price_type;
      return [id, { ...ground, can_be_ordered: fits && Boolean(ground.can_be_ordered) }];
    }),
  );

const halfHourOf = (time: string): number => hourOf(time) + (Number(time.slice(14, 16)) >= 30 ? 0.5 : 0);

export function slotsByHour(rows: GroundSlot[]): Record<number, GroundSlot> {
  const hours: Record<number, GroundSlot> = {};
  for (const row of rows) hours[halfHourOf(row.valid_time_start)] = row;
  return hours;
}
