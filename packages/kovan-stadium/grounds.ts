import { hourOf } from './time';

/** One time row of a ground. */
export interface GroundRow {
  valid_time_start: string;
  /** Booked already. */
  ordered?: number | boolean;
  [more: string]: unknown;
}

/** Whether a ground can be had for the chosen period, and for how much. */
export interface GroundAvailability {
  can_be_ordered: boolean;
  /** Fen, for the whole period. */
  real_fee: number;
  price_type: number;
  list?: GroundRow[];
  /** The rows by their start hour; 7.5 is half past seven. */
  hours?: Record<number, GroundRow>;
}

export type GroundMap = Record<string, GroundAvailability>;

/** Grounds that are sold in another way than the one asked for can't be ordered, whatever the server says. */
export const ofPriceKind = (grounds: GroundMap | null | undefined, price_type: number): GroundMap =>
  Object.fromEntries(
    Object.entries(grounds ?? {}).map(([id, ground]) => {
      const fits = Number(ground.price_type ?? price_type) === price_type;
      return [id, { ...ground, can_be_ordered: fits && Boolean(ground.can_be_ordered) }];
    }),
  );

const halfHourOf = (time: string): number => hourOf(time) + (Number(time.slice(14, 16)) >= 30 ? 0.5 : 0);

export function rowsByHour(rows: GroundRow[]): Record<number, GroundRow> {
  const hours: Record<number, GroundRow> = {};
  for (const row of rows) hours[halfHourOf(row.valid_time_start)] = row;
  return hours;
}
