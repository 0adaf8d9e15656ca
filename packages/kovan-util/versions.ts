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

/**
 * What becomes of `mine`, a record that was edited from `known`, now that the servers have `now`: whatever wasn't
 * touched here is as it is by now. Records are taken field by field, rows by their `id`, and ids or keys each for itself.
 * What somebody has deleted stays deleted. Where both have changed the same thing `mine` counts, or `now` if asked.
 */
export function broughtUp<Data>(known: Data, mine: Data, now: Data, keepsNow = false): Data {
  // Neither observables nor fields without a value.
  const [before, edited, present] = JSON.parse(JSON.stringify([known, mine, now]));
  return combined(before, edited, present, keepsNow);
}

function combined(known: any, mine: any, now: any, keepsNow: boolean): any {
  if (compareStructural(mine, known)) return now;
  if (compareStructural(now, known) || compareStructural(now, mine)) return mine;
  const all = [known, mine, now];
  if (isRecords(mine) && isStored(known) && isStored(now)) return rowsOf(known, mine, now, keepsNow);
  if (all.every(isKeys)) return keysOf(known, mine, now);
  if (!all.every(isRecord)) return keepsNow ? now : mine;
  const names = Object.keys({ ...now, ...mine });
  return Object.fromEntries(
    names.map((name) => [name, combined(known[name], mine[name], now[name], keepsNow)]),
  );
}

const keysOf = (known: unknown[], mine: unknown[], now: unknown[]) =>
  [...new Set([...now, ...mine])].filter(
    (key) => !known.includes(key) || (mine.includes(key) && now.includes(key)),
  );

function rowsOf(known: Row[], mine: Row[], now: Row[], keepsNow: boolean): Row[] {
  const inRows = (rows: Row[], { id }: Row) => (id ? rows.find((row) => row.id === id) : undefined);
  const rows = now
    .filter((row) => inRows(mine, row) || !inRows(known, row))
    .map((row) => {
      const before = inRows(known, row);
      return before ? combined(before, inRows(mine, row), row, keepsNow) : row;
    });

  const orderOf = (one: Row[], other: Row[]) => one.filter((row) => inRows(other, row)).map(({ id }) => id);
  if (!compareStructural(orderOf(mine, known), orderOf(known, mine))) {
    const places = mine.map(({ id }) => id);
    // What others have added stays behind them.
    const placeOf = ({ id }: Row) => (places.includes(id) ? places.indexOf(id) : places.length);
    rows.sort((one, other) => placeOf(one) - placeOf(other));
  }

  // A save whose answer was lost may have brought them there already, and given them their ids.
  const isThere = (row: Row) =>
    now.some(
      (other) => !inRows(known, other) && compareStructural({ ...other, ...row, id: 0 }, { ...other, id: 0 }),
    );
  return [...rows, ...mine.filter((row) => !inRows(known, row) && !inRows(now, row) && !isThere(row))];
}
