import { storage } from 'kovan-util/storage';
import { currentScope, userKey } from './scope';

/** Device storage that never rejects. `get` returns `fallback` if there is no value or reading fails. */
export const safeStorage = {
  get: <T>(key: string, fallback: T): Promise<T> => storage.getWithDefault(key, fallback),
  async set<T>(key: string, value: T, id?: string): Promise<T> {
    await storage.set(key, value, id).catch(() => {});
    return value;
  },
};

const keyOf = (name: string, venue = currentScope().venue) => userKey(`${name}-${venue}-`);

/** Device storage per user and venue, by default the current venue. Reading and writing never reject. */
export const userVenueStorage = {
  getByUser: <T = any>(name: string, fallback: T = 0 as T, venue?: number) =>
    safeStorage.get(keyOf(name, venue), fallback),
  setByUser: <T>(name: string, value: T, venue?: number) => safeStorage.set(keyOf(name, venue), value),
};
