const keys = new WeakMap<object, number>();
let last = 0;

/** For rows that have no id yet: what is typed in one stays with it when others move or go. */
export function keyOf(row: object): number {
  if (!keys.has(row)) keys.set(row, ++last);
  return keys.get(row)!;
}
