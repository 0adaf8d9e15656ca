import type { GroundEntry } from './types';

/** That a venue can have. */
export const mostGrounds = 80;

export const groundName = (number: number) => `${number}号片场`;

const numberOf = ({ name }: GroundEntry) => Number(/^(\d+)号/.exec(name)?.[1]) || 0;

/** New grounds are numbered on from here, so that no two share a name. */
export const lastNumber = (grounds: GroundEntry[]) => Math.max(grounds.length, ...grounds.map(numberOf));

/** The first `count` grounds; where they are too few, new ones follow them. */
export function fitGrounds(grounds: GroundEntry[], count: number): GroundEntry[] {
  if (count <= grounds.length) return grounds.slice(0, count);
  const first = lastNumber(grounds) + 1;
  const added = Array.from({ length: count - grounds.length }, (_, place) => ({
    index: first + place,
    name: groundName(first + place),
  }));
  return [...grounds, ...added].map((ground, sn) => ({ ...ground, sn }));
}

export const without = (grounds: GroundEntry[], others: GroundEntry[]) =>
  grounds.filter(({ id }) => !others.some((other) => Number(other.id) === Number(id)));

/** A new ground that is among the `known` ones by its name is that one. */
export const withIds = (grounds: GroundEntry[], known: GroundEntry[]) =>
  grounds.map((ground) => (ground.id ? ground : (known.find(({ name }) => name === ground.name) ?? ground)));
