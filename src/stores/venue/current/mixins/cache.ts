import { kept } from 'kovan-state/userVenueStorage';
import type { VenueClass } from './types';

interface Once {
  key: string;
  defaultValue?: unknown;
  keyWithUser?: boolean;
  callback: () => void;
}

/** Values of the device for the venue that is current at the call. */
export const stadiumCache = {
  extend: (Store: VenueClass) =>
    class extends Store {
      #keyOf(name: string, withUser: boolean) {
        const key = `${name}${this.info.alias_id ?? ''}with`;
        return withUser ? this.getKey(key) : key;
      }

      getCacheWithStadiumId<T = any>(name: string, fallback: T = null as T, withUser = true): Promise<T> {
        return kept.get(this.#keyOf(name, withUser), fallback);
      }

      setCacheWithStadiumId<T>(name: string, value: T, withUser = true): Promise<T> {
        return kept.set(this.#keyOf(name, withUser), value);
      }

      clearCacheWithStadiumId(name: string, withUser = true) {
        return this.setCacheWithStadiumId(name, null, withUser);
      }

      /** Runs the callback unless it has run for this venue before. */
      async once({ key, defaultValue = true, keyWithUser = true, callback }: Once) {
        const place = this.#keyOf(key, keyWithUser);
        if (await kept.get<unknown>(place, false)) return;
        callback();
        await kept.set(place, defaultValue);
      }
    },
};
