import type { GroundEntry } from './types';

/** Maximum number of courts of a venue. */
export const maxGrounds = 80;

export const groundName = (number: number) => `${number}号片场`;

const numberOf = ({ name }: GroundEntry) => Number(/^(\d+)号/.exec(name)?.[1]) || 0;

/** Returns the highest court number. New courts are numbered from there, so that no two share a name. */
export const lastNumber = (grounds: GroundEntry[]) => Math.max(grounds.length, ...grounds.map(numberOf));

/** Returns the first `count` courts. If there are too few, adds new ones. */
export function fitGrounds(grounds: GroundEntry[], count: number): GroundEntry[] {
  if (count <= grounds.length) return grounds.slice(0, count);
  const first = lastNumber(grounds) + 1;
  const added = Array.from({ length: count - grounds.length }, (_, offset) => ({
    index: first + offset,
    name: groundName(first + offset),
  }));
  return [...grounds, ...added].map((ground, sn) => ({ ...ground, sn }));
}

export const without = (grounds: GroundEntry[], others: GroundEntry[]) =>
  grounds.filter(({ id }) => !others.some((other) => Number(other.id) === Number(id)));

/** Replaces each new court with the saved court of the same name, which has an id. */
export const withIds = (grounds: GroundEntry[], saved: GroundEntry[]) =>
  grounds.map((ground) => (ground.id ? ground : (saved.find(({ name }) => name === ground.name) ?? ground)));
