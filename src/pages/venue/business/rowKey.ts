const keys = new WeakMap<object, number>();
let last = 0;

/**
 * Returns a React key for a row that may have no id yet, so that typed text stays with its row when others
 * are moved or removed.
 */
export function rowKey(row: object): number {
  if (!keys.has(row)) keys.set(row, ++last);
  return keys.get(row)!;
}
