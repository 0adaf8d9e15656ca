import { type ClosureSeed, closures, type GroundSeed, grounds, type PriceSeed, prices } from './data/grounds';
import { people } from './data/people';
import { type VenueSeed, venues } from './data/venues';
import type { SandboxUser } from './types';

/**
 * Everything that the servers know. It is kept in memory and created anew on every start, with dates relative
 * to today.
 *
 * An area of the sandbox adds its own state with `const bills = perWorld((world) => [...])`. `bills(world)`
 * then returns the bills of that world, and creates them on first use.
 */
export class World {
  users: SandboxUser[] = structuredClone(people);
  venues: VenueSeed[] = structuredClone(venues());
  grounds: GroundSeed[] = structuredClone(grounds);
  prices: PriceSeed[] = structuredClone(prices);
  closures: ClosureSeed[] = structuredClone(closures);
  readonly areaStates = new Map<object, unknown>();
  #serial = 1000;

  nextId = () => ++this.#serial;

  /**
   * Returns a new token. It contains the user's id, so that a page stays signed in when the server restarts.
   */
  signIn(user: SandboxUser): string {
    return `sandbox-token-${user.id}-${this.nextId()}`;
  }

  userOf(token: string): SandboxUser | undefined {
    const id = Number(/^sandbox-token-(\d+)-/.exec(token)?.[1]);
    return this.users.find((user) => user.id === id && user.member_status !== 2);
  }

  /** Returns a manager's token for the players' API. */
  playerToken = ({ id }: SandboxUser) => `player-token-${id}`;
  playerOf(token: string): SandboxUser | undefined {
    return this.users.find((user) => token === this.playerToken(user));
  }

  venue(id: number | string): VenueSeed | undefined {
    return this.venues.find((venue) => venue.id === Number(id));
  }
}

export const createWorld = () => new World();

export function perWorld<T>(make: (world: World) => T): (world: World) => T {
  const key = {};
  return (world) => {
    if (!world.areaStates.has(key)) world.areaStates.set(key, make(world));
    return world.areaStates.get(key) as T;
  };
}
