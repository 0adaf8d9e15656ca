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

/** Without observables, and without fields that have no value. */
export const plain = <Data>(data: Data): Data => JSON.parse(JSON.stringify(data));

const eachField = (one: object, other: object, combine: (name: string) => unknown) =>
  Object.fromEntries(Object.keys({ ...one, ...other }).map((name) => [name, combine(name)]));

/**
 * What becomes of `mine`, a record that was edited from `known`, now that the servers have `now`: whatever wasn't
 * touched here is as it is by now. Records are taken field by field, rows by their `id`, and ids or keys each for itself.
 * What somebody has deleted stays deleted. Where both have changed the same thing `mine` counts, or `now` if asked.
 */
export function broughtUp<Data>(known: Data, mine: Data, now: Data, keepsNow = false): Data {
  return combined(plain(known), plain(mine), plain(now), keepsNow);
}

/** A record as it was `known`, with whatever the servers have by `now` of all that was `sent` over it. */
export function arrived<Data>(known: Data, sent: Data, now: Data): Data {
  return settled(plain(known), plain(sent), plain(now));
}

function settled(known: any, sent: any, now: any): any {
  if (compareStructural(now, sent)) return now;
  const all = [known, sent, now];
  if (all.every(isRecords) && now.length && isStored(now)) return settledRows(known, sent, now);
  if (all.every(isKeys))
    return [...new Set([...known, ...now])].filter((key) =>
      (sent.includes(key) === now.includes(key) ? now : known).includes(key),
    );
  if (all.every(isRecord))
    return eachField(known, now, (name) => settled(known[name], sent[name], now[name]));
  // Somebody has changed what was sent too: nobody can tell over which of the two.
  return [sent, now].some((one) => compareStructural(one, known)) ? known : undefined;
}

function settledRows(known: Row[], sent: Row[], now: Row[]): Row[] {
  const [before, saved] = [known, sent].map((rows) => named(rows, now).filter(({ id }) => id));
  const rows = isSameOrder(saved!, now) ? [...now, ...before!] : [...before!, ...now];
  return [...new Set(rows.map(({ id }) => id))].flatMap((id) => {
    const [row, mine, present] = [before!, saved!, now].map((rows) => inRows(rows, { id }));
    // Where only one of them has it, it was added or deleted by somebody else, or the save never arrived.
    if (!mine !== !present) return row ?? [];
    return present ? [settled(row ?? {}, mine, present)] : [];
  });
}

function combined(known: any, edited: any, now: any, keepsNow: boolean): any {
  const mine = isRecords(edited) && isRecords(now) ? named(edited, now) : edited;
  if (compareStructural(mine, known)) return now;
  const all = [known, mine, now];
  if (all.every(isRecord))
    return eachField(now, mine, (name) => combined(known[name], mine[name], now[name], keepsNow));
  if (compareStructural(now, known) || compareStructural(now, mine)) return mine;
  if (isRecords(mine) && isStored(known) && isStored(now)) return rowsOf(known, mine, now, keepsNow);
  if (all.every(isKeys)) return keysOf(known, mine, now);
  return keepsNow ? now : mine;
}

const keysOf = (known: unknown[], mine: unknown[], now: unknown[]) =>
  [...new Set([...now, ...mine])].filter(
    (key) => !known.includes(key) || (mine.includes(key) && now.includes(key)),
  );

const inRows = (rows: Row[], { id }: Row) => (id ? rows.find((row) => row.id === id) : undefined);

/** Of the rows that both have. */
function isSameOrder(one: Row[], other: Row[]): boolean {
  const orderOf = (rows: Row[], others: Row[]) =>
    rows.filter((row) => inRows(others, row)).map(({ id }) => id);
  return compareStructural(orderOf(one, other), orderOf(other, one));
}

const hasAllOf = (row: Row, other: Row) =>
  compareStructural({ ...other, ...row, id: 0 }, { ...other, id: 0 });

/** Gives new rows the ids of those that have come since and are the `same`: a save may have brought them there. */
export function named<One extends Row>(
  rows: One[],
  now: One[],
  isSame: (row: One, other: One) => boolean = hasAllOf,
) {
  const others = now.filter((other) => other.id && !inRows(rows, other));
  return rows.map((row) => {
    const at = row.id ? -1 : others.findIndex((other) => isSame(row, other));
    return at < 0 ? row : { ...row, id: others.splice(at, 1)[0]!.id };
  });
}

function rowsOf(known: Row[], mine: Row[], now: Row[], keepsNow: boolean): Row[] {
  const rows = now
    .filter((row) => inRows(mine, row) || !inRows(known, row))
    .map((row) => {
      const own = inRows(mine, row);
      return own ? combined(inRows(known, row) ?? {}, own, row, keepsNow) : row;
    });

  if (!isSameOrder(mine, known)) {
    const places = mine.map(({ id }) => id);
    // What others have added stays behind them.
    const placeOf = ({ id }: Row) => (places.includes(id) ? places.indexOf(id) : places.length);
    rows.sort((one, other) => placeOf(one) - placeOf(other));
  }

  return [...rows, ...mine.filter((row) => !inRows(known, row) && !inRows(now, row))];
}
