import { timeText } from 'kovan-stadium/time';
import { now } from 'kovan-util/clock';

/** Formats a time as the servers do. The default is now. */
export const stamp = (time = now()) => timeText(time);

/** Returns the page of rows that a list requests. */
export function pageOf<Row>(rows: Row[], params: Record<string, any>, defaultSize = 6): Row[] {
  const size = Number(params.page_size) || defaultSize;
  const from = ((Number(params.page) || 1) - 1) * size;
  return rows.slice(from, from + size);
}
