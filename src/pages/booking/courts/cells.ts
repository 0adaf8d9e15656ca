import type { GroundAvailability } from 'kovan-stadium/grounds';
import type { SlotEntry } from 'kovan-stadium/slot';

/** The text of a grid cell, by its letter code. */
export const cellTexts = { f: '可订', b: '已订', c: '不可订' } as const;

export type CellCode = keyof typeof cellTexts;

/**
 * Returns a court's availability on one day as a string with one letter per slot: f (free), b (booked) or c
 * (closed). Strings are quick to compare, so only rows that have changed are rendered again. Past slots keep
 * their letter; a court that the server doesn't mention is free.
 */
export function cellsOf(slots: SlotEntry[], ground?: GroundAvailability): string {
  const codeOf = ({ hour, src_avaliable }: SlotEntry): CellCode => {
    const row = ground?.hours?.[hour];
    // Keep showing an order even if its hours have since been closed or are now sold per person.
    if (row?.ordered) return 'b';
    return !src_avaliable || (ground && !row) ? 'c' : 'f';
  };
  return slots.map(codeOf).join('');
}

/** Neighbouring cells that are drawn as one. `to` is the column after the last of them. */
export interface CellRun {
  code: Exclude<CellCode, 'f'>;
  from: number;
  to: number;
}

/**
 * Returns the groups of neighbouring cells in a row that are all booked or all closed. The servers don't say
 * which order a slot belongs to, so consecutive orders are drawn as one.
 */
export const cellRunsOf = (cells: string): CellRun[] =>
  [...cells.matchAll(/b+|c+/g)].map(({ 0: run, index }) => ({
    code: run[0] as CellRun['code'],
    from: index,
    to: index + run.length,
  }));
