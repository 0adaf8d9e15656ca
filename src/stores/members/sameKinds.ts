import { isZero } from 'kovan-util/date';
import type { CardKind } from './cardKind';

/** What a kind of card is known by. Amounts may be fen or yuan. */
type Traits = { [name in keyof CardKind]?: unknown };

/** A kind with an id of this app's own, by which it is known when its number is another's. */
export type KnownKind = CardKind & { id: number };

let count = 0;

export const newId = () => ++count;

const by =
  (...names: (keyof CardKind)[]) =>
  (one: Traits, other: Traits) =>
    names.every((name) => String(one[name] ?? '') === String(other[name] ?? ''));

const isNameSame = by('card_type', 'card_name');
const areTermsSame = by('card_type', 'card_name', 'face_value', 'sale_price', 'valid_month');
const isBirthSame = by('created_time');
const isDated = ({ created_time }: Traits) => !isZero(created_time as string);

/** The surest first. */
const proofs: (typeof isNameSame)[] = [
  (one, other) => isDated(one) && isBirthSame(one, other),
  (one, other) => Boolean(one.card_name) && isNameSame(one, other),
  areTermsSame,
];

const isNumberSame = by('valid_sn');
/** For a list that has lost none, and in which all that were recognised so far have kept their numbers. */
const numberProofs = [isNameSame, by('card_type', 'face_value', 'sale_price', 'valid_month')].map(
  (proof): typeof isNameSame =>
    (one, other) =>
      isNumberSame(one, other) && proof(one, other),
);

/** Gives the kinds the ids that they had when they were `known`. One that can't be told from another gets a new one. */
export function recognised<Kind extends Traits>(
  kinds: Kind[],
  known: readonly (Traits & { id?: number })[] = [],
): (Kind & { id: number })[] {
  const ids = new Map<Kind, number | undefined>();
  const keepsNumber = ([kind, id]: [Kind, number | undefined]) =>
    isNumberSame(kind, known.find((one) => one.id === id)!);
  for (const proof of [...proofs, ...numberProofs]) {
    const isNumber = numberProofs.includes(proof);
    if (isNumber && (kinds.length < known.length || ![...ids].every(keepsNumber))) break;
    const taken = [...ids.values()];
    const before = known.filter(({ id }) => !taken.includes(id));
    const now = kinds.filter((kind) => !ids.has(kind));
    const isSame = (one: Traits, other: Traits) =>
      proof(one, other) && (isBirthSame(one, other) || !isDated(one) || !isDated(other));
    for (const kind of now) {
      const [was, ...others] = before.filter((one) => isSame(one, kind));
      if (was && !others.length && now.filter((other) => isSame(was, other)).length === 1)
        ids.set(kind, was.id);
    }
  }
  return kinds.map((kind) => ({ ...kind, id: ids.get(kind) ?? newId() }));
}
