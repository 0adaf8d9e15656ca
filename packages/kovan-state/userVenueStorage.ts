import { storage } from 'kovan-util/storage';
import { currentScope, userKey } from './scope';

/** A value of the device for which a failing storage is the same as an empty one. */
export const kept = {
  get: <T>(key: string, fallback: T): Promise<T> => storage.getWithDefault(key, fallback),
  async set<T>(key: string, value: T, id?: string): Promise<T> {
    await storage.set(key, value, id).catch(() => {});
    return value;
  },
};

const keyOf = (name: string, venue = currentScope().venue) => userKey(`${name}-${venue}-`);

/**
 * What a person keeps for a venue: the one that is current at the call, unless another is named. Neither reading
 * nor writing ever fails.
 */
export const userVenueStorage = {
  getByUser: <T = any>(name: string, fallback: T = 0 as T, venue?: number) =>
    kept.get(keyOf(name, venue), fallback),
  setByUser: <T>(name: string, value: T, venue?: number) => kept.set(keyOf(name, venue), value),
};
