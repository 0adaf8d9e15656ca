import type { Dayjs } from 'kovan-util/clock';

/** How the last request for the day or for its grounds went. */
export const STATE_LOADING = -1;
export const STATE_FAILED = 0;
export const STATE_SUCCEED = 1;

export const perHour = 0;
export const perPerson = 1;

/** A time slot of a day as the server sends it. */
export interface SlotReply {
  date_time: string;
  /** Above 0: open for booking at all. */
  avaliable: number;
  /** Grounds that are still free. */
  leave_count: number;
  price_type?: number;
  /** The price kinds on offer; only `price_type` when missing. */
  price_types?: number[];
  is_half_time?: number | boolean;
  [more: string]: unknown;
}

/** A day by the server's time codes. */
export type DayReply = Record<string, SlotReply> | SlotReply[];

export interface SlotEntry extends SlotReply {
  src_avaliable: number;
  src_leave_count: number;
  /** Can be chosen as a start now. */
  tually: boolean;
  /** `avaliable`, or 0 once the slot is past. */
  tually_visible: number;
  is_start: boolean;
  /** Closes a run of free slots: can only be chosen as an end. */
  is_end: boolean;
  dateTime: Dayjs;
  /** "HH:mm"; "24:00" for the slot that closes the day. */
  hourMin: string;
  /** 7.5 is half past seven. */
  hour: number;
  prev?: SlotEntry;
  next?: SlotEntry;
}

/** A stretch of bookable slots; the end is the start of the slot after it. */
export interface SlotRun {
  from: number;
  to: number;
  start: string;
  end: string;
  startTime: Dayjs;
  endTime: Dayjs;
}
