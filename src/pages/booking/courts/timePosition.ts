import type { Dayjs } from 'kovan-util/clock';

/** The current time's position in the grid of a day. */
export interface TimePosition {
  /** The number of columns that are in the past. */
  past: number;
  /**
   * Position of the current time in columns: 18.5 is the middle of the 19th column. `undefined` on other
   * days, before the first slot and after the last.
   */
  line?: number;
}

const minutesOf = (mark: string) => 60 * Number(mark.slice(0, 2)) + Number(mark.slice(3));

export function timePositionOf(marks: string[], date: string, time: Dayjs): TimePosition {
  const today = time.format('YYYY-MM-DD');
  const minute = 60 * time.hour() + time.minute();
  const next = date === today ? marks.findIndex((mark) => minutesOf(mark) > minute) : -1;
  if (date > today || next === 0) return { past: 0 };
  if (next < 0) return { past: Math.max(0, marks.length - 1) };
  const [start, end] = [minutesOf(marks[next - 1]!), minutesOf(marks[next]!)];
  return { past: next - 1, line: next - 1 + (minute - start) / (end - start) };
}
