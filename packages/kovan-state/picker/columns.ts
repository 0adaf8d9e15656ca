/**
 * The options of a column: a list of strings, or records that map each option to the options of the next
 * column.
 */
export type NestedOptions = readonly string[] | readonly { readonly [text: string]: NestedOptions }[];

/**
 * The options of a picker: one list for each independent column, or nested records if the columns depend on
 * each other.
 */
export type PickerOptions = readonly (readonly string[])[] | NestedOptions;

/**
 * The columns of a picker. `optionsFor` returns the options of every column, given the index that is selected
 * in each.
 */
export interface Columns {
  optionsFor: (positions: readonly number[]) => readonly (readonly string[])[];
  /** Whether a column's options depend on the choices in the columns before it. */
  isLinked?: boolean;
}

const isRecords = (list: NestedOptions): list is readonly { readonly [text: string]: NestedOptions }[] =>
  typeof list[0] === 'object';

/** Returns one column for each level of nested records, such as the region table. */
const linked = (data: NestedOptions): Columns => ({
  isLinked: true,
  optionsFor(positions) {
    const columns: (readonly string[])[] = [];
    let list: NestedOptions | undefined = data;
    for (let level = 0; list; level++) {
      if (!isRecords(list)) {
        columns.push(list);
        break;
      }
      const entries: [string, NestedOptions][] = list.flatMap((record) => Object.entries(record));
      columns.push(entries.map(([text]) => text));
      list = entries[positions[level] ?? 0]?.[1];
    }
    return columns;
  },
});

const isSideBySide = (lists: PickerOptions): lists is readonly (readonly string[])[] =>
  Array.isArray(lists[0]);

export const columnsOf = (lists: PickerOptions): Columns =>
  isSideBySide(lists) ? { optionsFor: () => lists } : linked(lists);

/**
 * Converts preselected strings or indexes to valid indexes. Goes column by column, because the options may
 * depend on earlier columns.
 */
export function toPositions(columns: Columns, preset: readonly (string | number)[] = []): number[] {
  const positions: number[] = [];
  for (let at = 0; at < columns.optionsFor(positions).length; at++) {
    const texts = columns.optionsFor(positions)[at];
    const wanted = preset[at] ?? 0;
    const position = typeof wanted === 'number' ? wanted : texts.indexOf(wanted);
    positions.push(Math.min(Math.max(0, position || 0), Math.max(0, texts.length - 1)));
  }
  return positions;
}

/**
 * Selects `position` in column `at`, and returns the position that is then selected in each column. Later
 * columns keep their choice if it is still available.
 */
export function selectInColumn(columns: Columns, positions: readonly number[], at: number, position: number) {
  const behind = columns.isLinked ? chosenTexts(columns, positions) : positions;
  return toPositions(columns, [...positions.slice(0, at), position, ...behind.slice(at + 1)]);
}

export const chosenTexts = (columns: Columns, positions: readonly number[]): string[] =>
  columns.optionsFor(positions).map((texts, at) => texts[positions[at]]);
