/** The texts of a wheel, or the texts that follow each text of the column before. */
export type Linked = readonly string[] | readonly { readonly [text: string]: Linked }[];

/** Lists side by side, or nested records whose columns are linked. */
export type Lists = readonly (readonly string[])[] | Linked;

/** What the columns of a picker show while these positions are chosen. */
export interface Columns {
  texts: (positions: readonly number[]) => readonly (readonly string[])[];
  /** What can be chosen in a column depends on those before it. */
  isLinked?: boolean;
}

const isRecords = (list: Linked): list is readonly { readonly [text: string]: Linked }[] =>
  typeof list[0] === 'object';

/** Nested records, as the region table has them: one column for each level. */
const linked = (data: Linked): Columns => ({
  isLinked: true,
  texts(positions) {
    const columns: (readonly string[])[] = [];
    let list: Linked | undefined = data;
    for (let level = 0; list; level++) {
      if (!isRecords(list)) {
        columns.push(list);
        break;
      }
      const entries: [string, Linked][] = list.flatMap((record) => Object.entries(record));
      columns.push(entries.map(([text]) => text));
      list = entries[positions[level] ?? 0]?.[1];
    }
    return columns;
  },
});

const isSideBySide = (lists: Lists): lists is readonly (readonly string[])[] => Array.isArray(lists[0]);

export const columnsOf = (lists: Lists): Columns =>
  isSideBySide(lists) ? { texts: () => lists } : linked(lists);

/** The positions of texts or positions, a column at a time: what stands in it may depend on those before. */
export function positionsOf(columns: Columns, preset: readonly (string | number)[] = []): number[] {
  const positions: number[] = [];
  for (let at = 0; at < columns.texts(positions).length; at++) {
    const texts = columns.texts(positions)[at];
    const wanted = preset[at] ?? 0;
    const position = typeof wanted === 'number' ? wanted : texts.indexOf(wanted);
    positions.push(Math.min(Math.max(0, position || 0), Math.max(0, texts.length - 1)));
  }
  return positions;
}

/** The positions after one column was turned. What was chosen behind it stays, where it can still be chosen. */
export function turned(columns: Columns, positions: readonly number[], at: number, position: number) {
  const behind = columns.isLinked ? textsAt(columns, positions) : positions;
  return positionsOf(columns, [...positions.slice(0, at), position, ...behind.slice(at + 1)]);
}

export const textsAt = (columns: Columns, positions: readonly number[]): string[] =>
  columns.texts(positions).map((texts, at) => texts[positions[at]]);
