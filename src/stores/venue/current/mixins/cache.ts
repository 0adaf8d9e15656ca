import { safeStorage } from 'kovan-state/userVenueStorage';
import type { VenueClass } from './types';

interface Once {
  key: string;
  defaultValue?: unknown;
  keyWithUser?: boolean;
  callback: () => void;
}

/** Reads and writes values on the device, for the venue that is current at the time of the call. */
export const stadiumCache = {
  extend: (Store: VenueClass) =>
    class extends Store {
      #keyOf(name: string, withUser: boolean) {
        const key = `${name}${this.info.alias_id ?? ''}with`;
        return withUser ? this.getKey(key) : key;
      }

      getCacheWithStadiumId<T = any>(name: string, fallback: T = null as T, withUser = true): Promise<T> {
        return safeStorage.get(this.#keyOf(name, withUser), fallback);
      }

      setCacheWithStadiumId<T>(name: string, value: T, withUser = true): Promise<T> {
        return safeStorage.set(this.#keyOf(name, withUser), value);
      }

      clearCacheWithStadiumId(name: string, withUser = true) {
        return this.setCacheWithStadiumId(name, null, withUser);
      }

      /** Runs the callback only once per venue and user or, if `keyWithUser` is false, once per venue. */
      async once({ key, defaultValue = true, keyWithUser = true, callback }: Once) {
        const storageKey = this.#keyOf(key, keyWithUser);
        if (await safeStorage.get<unknown>(storageKey, false)) return;
        callback();
        await safeStorage.set(storageKey, defaultValue);
      }
    },
};
