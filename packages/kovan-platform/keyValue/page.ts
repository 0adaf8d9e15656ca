import { failed } from '../error';
import { simulation } from '../simulation/record';
import { READ_FAILED, WRITE_FAILED } from './messages';
import type { KeyValue } from './types';

const memory = new Map<string, string>();

const inMemory: Pick<Storage, 'getItem' | 'setItem' | 'removeItem' | 'key' | 'length'> = {
  getItem: (key) => memory.get(key) ?? null,
  setItem: (key, value) => void memory.set(key, value),
  removeItem: (key) => void memory.delete(key),
  key: (index) => [...memory.keys()][index] ?? null,
  get length() {
    return memory.size;
  },
};

/** Clears the in-memory storage that replaces `localStorage` in tests without a browser page. */
export const forgetMemory = () => memory.clear();

/**
 * Returns `localStorage`, or an in-memory substitute in tests without a browser page. Call it inside `guard`:
 * merely accessing `localStorage` throws if the browser forbids storage.
 */
const store = () => (typeof document === 'undefined' ? inMemory : window.localStorage);

/**
 * Returns a `KeyValue` for those entries of the browser's storage whose keys start with `prefix`. Tests
 * prepare the outcome of a method under `name` and the method's name, such as "device.get".
 */
export function pageStorage(name: string, prefix: string): KeyValue {
  async function guard<T>(operation: keyof KeyValue, message: string, work: () => T): Promise<T> {
    const preparedOutcome = simulation.answers[`${name}.${operation}`];
    try {
      if (preparedOutcome && preparedOutcome.outcome !== 'succeed') throw preparedOutcome.value;
      return work();
    } catch (cause) {
      throw failed(message, cause);
    }
  }

  return {
    get: (key) => guard('get', READ_FAILED, () => store().getItem(prefix + key)),
    set: (key, value) => guard('set', WRITE_FAILED, () => store().setItem(prefix + key, value)),
    remove: (key) => guard('remove', WRITE_FAILED, () => store().removeItem(prefix + key)),
    keys: () =>
      guard('keys', READ_FAILED, () => {
        const storage = store();
        const all = Array.from({ length: storage.length }, (_, index) => storage.key(index) ?? '');
        return all.filter((key) => key.startsWith(prefix)).map((key) => key.slice(prefix.length));
      }),
  };
}
