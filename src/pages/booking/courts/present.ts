import type { Dayjs } from 'kovan-util/clock';

/** Where a day's grid stands in time. */
export interface Present {
  /** So many columns are over. */
  past: number;
  /** In columns, 18.5 is the middle of the nineteenth; missing unless one of the slots is running. */
  line?: number;
}

const minutesOf = (mark: string) => 60 * Number(mark.slice(0, 2)) + Number(mark.slice(3));

export function presentOf(marks: string[], date: string, time: Dayjs): Present {
  const today = time.format('YYYY-MM-DD');
  const minute = 60 * time.hour() + time.minute();
  const next = date === today ? marks.findIndex((mark) => minutesOf(mark) > minute) : -1;
  if (date > today || next === 0) return { past: 0 };
  if (next < 0) return { past: Math.max(0, marks.length - 1) };
  const [start, end] = [minutesOf(marks[next - 1]!), minutesOf(marks[next]!)];
  return { past: next - 1, line: next - 1 + (minute - start) / (end - start) };
}
