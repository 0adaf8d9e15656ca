import { isZero } from 'kovan-util/date';
import type { CardKind } from './cardKind';

/**
 * Fields by which a kind of card is recognised. Amounts may be in fen or yuan, but the two kinds that are
 * compared have to use the same unit.
 */
type Traits = { [name in keyof CardKind]?: unknown };

/**
 * A kind of card with a local id. The kind's number (`valid_sn`) may later belong to another kind, but the id
 * never does.
 */
export type KindWithId = CardKind & { id: number };

let count = 0;

export const newId = () => ++count;

const compareBy =
  (...names: (keyof CardKind)[]) =>
  (one: Traits, other: Traits) =>
    names.every((name) => String(one[name] ?? '') === String(other[name] ?? ''));

const isNameSame = compareBy('card_type', 'card_name');
const areTermsSame = compareBy('card_type', 'card_name', 'face_value', 'sale_price', 'valid_month');
const isCreationTimeSame = compareBy('created_time');
const hasCreationTime = ({ created_time }: Traits) => !isZero(created_time as string);

/** Adds a condition to `matcher`: kinds that were created at different times never match. */
const withTimeCheck = (matcher: typeof isNameSame) => (one: Traits, other: Traits) =>
  matcher(one, other) && (isCreationTimeSame(one, other) || !hasCreationTime(one) || !hasCreationTime(other));

/** Comparisons by which a kind of card is recognised, the most reliable first. */
const matchers: (typeof isNameSame)[] = [
  (one, other) => hasCreationTime(one) && isCreationTimeSame(one, other),
  (one, other) => Boolean(one.card_name) && isNameSame(one, other),
  areTermsSame,
];

const isNumberSame = compareBy('valid_sn');
/**
 * Comparisons that include the kind's number. They are only used if no kind was removed and all kinds
 * recognised by `matchers` have kept their numbers.
 */
const numberMatchers = [
  compareBy('valid_sn', 'card_type', 'card_name'),
  compareBy('valid_sn', 'card_type', 'face_value', 'sale_price', 'valid_month'),
];

/**
 * Returns the kinds of card with local ids. A kind that matches one in `known` gets the same id. A new or
 * ambiguous one gets a new id. `known` may contain several versions of a kind.
 */
export function assignIds<Kind extends Traits>(
  kinds: Kind[],
  known: readonly (Traits & { id?: number })[] = [],
): (Kind & { id: number })[] {
  // If `known` contains several versions, don't compare positions and numbers: it is unclear which ones still
  // apply.
  const isOneVersion = new Set(known.map(({ id }) => id)).size === known.length;
  const isInPlace = (kind: Kind, at: number) => known[at] && withTimeCheck(areTermsSame)(kind, known[at]);
  // If all kinds are still at the same index, go by the index: it distinguishes even identical kinds.
  if (isOneVersion && kinds.length === known.length && kinds.every(isInPlace))
    return kinds.map((kind, at) => ({ ...kind, id: known[at]!.id ?? newId() }));

  const matches = new Map<Kind, (typeof known)[number]>();
  function matchKinds(matcher: typeof isNameSame) {
    const taken = [...matches.values()].map(({ id }) => id);
    const candidates = known.filter(({ id }) => !taken.includes(id));
    const now = kinds.filter((kind) => !matches.has(kind));
    const isSame = withTimeCheck(matcher);
    for (const kind of now) {
      const [match, ...others] = candidates.filter((one) => isSame(one, kind));
      if (!match || others.some(({ id }) => id !== match.id)) continue;
      if (now.filter((other) => isSame(match, other)).length === 1) matches.set(kind, match);
    }
  }

  matchers.forEach(matchKinds);
  const areNumbersSame = [...matches].every(([kind, knownKind]) => isNumberSame(kind, knownKind));
  if (areNumbersSame && isOneVersion && kinds.length >= known.length) numberMatchers.forEach(matchKinds);
  return kinds.map((kind) => ({ ...kind, id: matches.get(kind)?.id ?? newId() }));
}
