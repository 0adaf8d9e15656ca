import { compareStructural } from 'mobx';

type Row = { id?: unknown };

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const isListOf = (check: (value: any) => unknown) => (value: unknown) =>
  Array.isArray(value) && value.every(check);
const isRecords = isListOf(isRecord);
const isStored = isListOf((row) => row?.id);
const isKeys = (list: unknown) =>
  isListOf((value) => typeof value !== 'object')(list) &&
  new Set(list as string[]).size === (list as string[]).length;

/** Returns a deep copy without observables and without `undefined` fields. */
export const plainCopy = <Data>(data: Data): Data => JSON.parse(JSON.stringify(data));

const eachField = (one: object, other: object, combine: (name: string) => unknown) =>
  Object.fromEntries(Object.keys({ ...one, ...other }).map((name) => [name, combine(name)]));

/**
 * Three-way merge of a record: `base` is the version that both sides started from, `mine` was edited here,
 * `now` is the servers' current version. Merges records field by field, rows by their `id`, and lists of ids
 * or keys item by item. What either side has deleted stays deleted. If both sides have changed the same
 * thing, `mine` wins, or `now` if `keepsNow` is true.
 */
export function mergeEdits<Data>(base: Data, mine: Data, now: Data, keepsNow = false): Data {
  return mergeValues(plainCopy(base), plainCopy(mine), plainCopy(now), keepsNow);
}

/**
 * Returns `base` with those changes of `sent` that have reached the servers. Compares `sent` with `now`, the
 * servers' current version, to find out which.
 */
export function applySaved<Data>(base: Data, sent: Data, now: Data): Data {
  return mergeSaved(plainCopy(base), plainCopy(sent), plainCopy(now));
}

function mergeSaved(base: any, sent: any, now: any): any {
  if (compareStructural(now, sent)) return now;
  const all = [base, sent, now];
  if (all.every(isRecords) && now.length && isStored(now)) return mergeSavedRows(base, sent, now);
  if (all.every(isKeys))
    return [...new Set([...base, ...now])].filter((key) =>
      (sent.includes(key) === now.includes(key) ? now : base).includes(key),
    );
  if (all.every(isRecord))
    return eachField(base, now, (name) => mergeSaved(base[name], sent[name], now[name]));
  // `sent` and `now` both differ from `base`: someone else has changed this value, too. Return `undefined`,
  // so that the next merge treats it as changed on both sides.
  return [sent, now].some((one) => compareStructural(one, base)) ? base : undefined;
}

function mergeSavedRows(base: Row[], sent: Row[], now: Row[]): Row[] {
  const [before, saved] = [base, sent].map((rows) => adoptIds(rows, now).filter(({ id }) => id));
  const rows = isSameOrder(saved!, now) ? [...now, ...before!] : [...before!, ...now];
  return [...new Set(rows.map(({ id }) => id))].flatMap((id) => {
    const [row, mine, present] = [before!, saved!, now].map((rows) => findById(rows, { id }));
    // If only `sent` or only `now` has the row, return what `base` has: someone else has added or deleted the
    // row, or the save never arrived.
    if (!mine !== !present) return row ?? [];
    return present ? [mergeSaved(row ?? {}, mine, present)] : [];
  });
}

function mergeValues(base: any, edited: any, now: any, keepsNow: boolean): any {
  const mine = isRecords(edited) && isRecords(now) ? adoptIds(edited, now) : edited;
  if (compareStructural(mine, base)) return now;
  const all = [base, mine, now];
  if (all.every(isRecord))
    return eachField(now, mine, (name) => mergeValues(base[name], mine[name], now[name], keepsNow));
  if (compareStructural(now, base) || compareStructural(now, mine)) return mine;
  if (isRecords(mine) && isStored(base) && isStored(now)) return mergeRows(base, mine, now, keepsNow);
  if (all.every(isKeys)) return mergeKeys(base, mine, now);
  return keepsNow ? now : mine;
}

const mergeKeys = (base: unknown[], mine: unknown[], now: unknown[]) =>
  [...new Set([...now, ...mine])].filter(
    (key) => !base.includes(key) || (mine.includes(key) && now.includes(key)),
  );

const findById = (rows: Row[], { id }: Row) => (id ? rows.find((row) => row.id === id) : undefined);

/** Whether the rows that the two lists have in common are in the same order. */
function isSameOrder(one: Row[], other: Row[]): boolean {
  const orderOf = (rows: Row[], others: Row[]) =>
    rows.filter((row) => findById(others, row)).map(({ id }) => id);
  return compareStructural(orderOf(one, other), orderOf(other, one));
}

const hasAllOf = (row: Row, other: Row) =>
  compareStructural({ ...other, ...row, id: 0 }, { ...other, id: 0 });

/**
 * Gives each row without an id the id of a matching row in `now`, the servers' current rows, unless another
 * row already has that id. An earlier save may have added the matching row.
 */
export function adoptIds<One extends Row>(
  rows: One[],
  now: One[],
  isSame: (row: One, other: One) => boolean = hasAllOf,
) {
  const others = now.filter((other) => other.id && !findById(rows, other));
  return rows.map((row) => {
    const at = row.id ? -1 : others.findIndex((other) => isSame(row, other));
    return at < 0 ? row : { ...row, id: others.splice(at, 1)[0]!.id };
  });
}

function mergeRows(base: Row[], mine: Row[], now: Row[], keepsNow: boolean): Row[] {
  const rows = now
    .filter((row) => findById(mine, row) || !findById(base, row))
    .map((row) => {
      const edited = findById(mine, row);
      return edited ? mergeValues(findById(base, row) ?? {}, edited, row, keepsNow) : row;
    });

  if (!isSameOrder(mine, base)) {
    const places = mine.map(({ id }) => id);
    // Rows added by others stay at the end.
    const placeOf = ({ id }: Row) => (places.includes(id) ? places.indexOf(id) : places.length);
    rows.sort((one, other) => placeOf(one) - placeOf(other));
  }

  return [...rows, ...mine.filter((row) => !findById(base, row) && !findById(now, row))];
}
