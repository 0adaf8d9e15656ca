import { timeText } from 'kovan-stadium/time';
import { now } from 'kovan-util/clock';

/** A moment as the servers write it; without one, the present. */
export const stamp = (time = now()) => timeText(time);

/** The rows of the page that a list asks for. */
export function pageOf<Row>(rows: Row[], params: Record<string, any>, usualSize = 6): Row[] {
  const size = Number(params.page_size) || usualSize;
  const from = ((Number(params.page) || 1) - 1) * size;
  return rows.slice(from, from + size);
}
