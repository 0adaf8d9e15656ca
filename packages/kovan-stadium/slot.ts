import type { Dayjs } from 'kovan-util/clock';

/** State of the last request for a day or for its courts. */
export const STATE_LOADING = -1;
export const STATE_FAILED = 0;
export const STATE_SUCCEED = 1;

export const perHour = 0;
export const perPerson = 1;

/** A time slot of a day as the server sends it. */
export interface SlotReply {
  date_time: string;
  /** Above 0 if the slot is open for booking, whether or not a court is free. */
  avaliable: number;
  /** Number of courts that are still free. */
  leave_count: number;
  price_type?: number;
  /** The price types on offer. If missing, only `price_type` is on offer. */
  price_types?: number[];
  is_half_time?: number | boolean;
  [more: string]: unknown;
}

/** A day's slots, keyed by the server's time codes. */
export type DayReply = Record<string, SlotReply> | SlotReply[];

export interface SlotEntry extends SlotReply {
  src_avaliable: number;
  src_leave_count: number;
  /** Whether a booking can start in this slot now. */
  tually: boolean;
  /** `avaliable`, or 0 once the slot is over. */
  tually_visible: number;
  is_start: boolean;
  /**
   * Whether a booking can end at the start of this slot, but not begin there, because the slot itself isn't
   * free.
   */
  is_end: boolean;
  dateTime: Dayjs;
  /** "HH:mm"; "24:00" for the slot that ends the day. */
  hourMin: string;
  /** Hour of the day; 7.5 is 07:30. */
  hour: number;
  prev?: SlotEntry;
  next?: SlotEntry;
}

/** A run of bookable slots. `to`, `end` and `endTime` refer to the start of the slot after it. */
export interface SlotRun {
  from: number;
  to: number;
  start: string;
  end: string;
  startTime: Dayjs;
  endTime: Dayjs;
}
