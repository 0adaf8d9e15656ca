import type { GroundAvailability } from 'kovan-stadium/grounds';
import type { SlotEntry } from 'kovan-stadium/slot';

/** What a cell of the grid says, by the letter that stands for it. */
export const cellTexts = { f: '可订', b: '已订', c: '不可订' } as const;

export type CellCode = keyof typeof cellTexts;

/**
 * A ground's day as a text with one letter a slot: two days are compared at a glance, and only what differs is
 * drawn. Slots that are over still show what they were; a ground of which the server says nothing is free.
 */
export function cellsOf(slots: SlotEntry[], ground?: GroundAvailability): string {
  const codeOf = ({ hour, src_avaliable }: SlotEntry): CellCode => {
    const row = ground?.hours?.[hour];
    // An order stays in sight when its hours have been closed since, or are sold by the person.
    if (row?.ordered) return 'b';
    return !src_avaliable || (ground && !row) ? 'c' : 'f';
  };
  return slots.map(codeOf).join('');
}

/** Neighbouring cells that are drawn as one: from the first column to the one behind the last. */
export interface Block {
  code: Exclude<CellCode, 'f'>;
  from: number;
  to: number;
}

/** The servers don't say which order holds a slot, so orders that follow each other share a block. */
export const blocksOf = (cells: string): Block[] =>
  [...cells.matchAll(/b+|c+/g)].map(({ 0: run, index }) => ({
    code: run[0] as Block['code'],
    from: index,
    to: index + run.length,
  }));
