import { type ClosureSeed, closures, type GroundSeed, grounds, type PriceSeed, prices } from './data/grounds';
import { people } from './data/people';
import { type VenueSeed, venues } from './data/venues';
import type { SandboxUser } from './types';

/**
 * What the servers know. It lives in memory, begins anew with every start and is relative to today.
 * An area keeps its own state in a part of the world:
 *
 *     const bills = part((world) => [...]);   // made when first asked for
 *     bills(world).push(bill);
 */
export class World {
  users: SandboxUser[] = structuredClone(people);
  venues: VenueSeed[] = structuredClone(venues());
  grounds: GroundSeed[] = structuredClone(grounds);
  prices: PriceSeed[] = structuredClone(prices);
  closures: ClosureSeed[] = structuredClone(closures);
  readonly parts = new Map<object, unknown>();
  #serial = 1000;

  nextId = () => ++this.#serial;

  /** The token itself names the person, so that a page stays signed in when the server starts anew. */
  signIn(user: SandboxUser): string {
    return `sandbox-token-${user.id}-${this.nextId()}`;
  }

  userOf(token: string): SandboxUser | undefined {
    const id = Number(/^sandbox-token-(\d+)-/.exec(token)?.[1]);
    return this.users.find((user) => user.id === id && user.member_status !== 2);
  }

  /** Signs a manager in on the players' side. */
  playerToken = ({ id }: SandboxUser) => `player-token-${id}`;
  playerOf(token: string): SandboxUser | undefined {
    return this.users.find((user) => token === this.playerToken(user));
  }

  venue(id: number | string): VenueSeed | undefined {
    return this.venues.find((venue) => venue.id === Number(id));
  }
}

export const createWorld = () => new World();

export function part<T>(make: (world: World) => T): (world: World) => T {
  const key = {};
  return (world) => {
    if (!world.parts.has(key)) world.parts.set(key, make(world));
    return world.parts.get(key) as T;
  };
}
