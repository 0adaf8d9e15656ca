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

/** Two that were made at different times are never the same. */
const mayBeSame = (proof: typeof isNameSame) => (one: Traits, other: Traits) =>
  proof(one, other) && (isBirthSame(one, other) || !isDated(one) || !isDated(other));

/** The surest first. */
const proofs: (typeof isNameSame)[] = [
  (one, other) => isDated(one) && isBirthSame(one, other),
  (one, other) => Boolean(one.card_name) && isNameSame(one, other),
  areTermsSame,
];

const isNumberSame = by('valid_sn');
/** For a list that has lost none, and in which all that were recognised by the others have kept their numbers. */
const numberProofs = [
  by('valid_sn', 'card_type', 'card_name'),
  by('valid_sn', 'card_type', 'face_value', 'sale_price', 'valid_month'),
];

/**
 * Gives the kinds the ids that they had when they were `known`, perhaps in several versions. One that can't be told
 * from another gets a new one.
 */
export function recognised<Kind extends Traits>(
  kinds: Kind[],
  known: readonly (Traits & { id?: number })[] = [],
): (Kind & { id: number })[] {
  // Of two versions nobody knows whose places and numbers count.
  const isOneVersion = new Set(known.map(({ id }) => id)).size === known.length;
  const isInPlace = (kind: Kind, at: number) => known[at] && mayBeSame(areTermsSame)(kind, known[at]);
  // Where all stand as they stood, that tells apart even two that are alike.
  if (isOneVersion && kinds.length === known.length && kinds.every(isInPlace))
    return kinds.map((kind, at) => ({ ...kind, id: known[at]!.id ?? newId() }));

  const former = new Map<Kind, (typeof known)[number]>();
  function recognise(proof: typeof isNameSame) {
    const taken = [...former.values()].map(({ id }) => id);
    const before = known.filter(({ id }) => !taken.includes(id));
    const now = kinds.filter((kind) => !former.has(kind));
    const isSame = mayBeSame(proof);
    for (const kind of now) {
      const [was, ...others] = before.filter((one) => isSame(one, kind));
      if (!was || others.some(({ id }) => id !== was.id)) continue;
      if (now.filter((other) => isSame(was, other)).length === 1) former.set(kind, was);
    }
  }

  proofs.forEach(recognise);
  const keepNumbers = [...former].every(([kind, was]) => isNumberSame(kind, was));
  if (keepNumbers && isOneVersion && kinds.length >= known.length) numberProofs.forEach(recognise);
  return kinds.map((kind) => ({ ...kind, id: former.get(kind)?.id ?? newId() }));
}
