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

/** Only for tests, which run without a page. */
export const forgetMemory = () => memory.clear();

/** Without a page nothing outlives the process. The mere access throws where the browser forbids storage. */
const store = () => (typeof document === 'undefined' ? inMemory : window.localStorage);

/** A part of the browser's storage, told apart by a prefix. `name` is that of the capability in tests. */
export function pageStorage(name: string, prefix: string): KeyValue {
  async function guard<T>(operation: keyof KeyValue, message: string, work: () => T): Promise<T> {
    const answer = simulation.answers[`${name}.${operation}`];
    try {
      if (answer && answer.outcome !== 'succeed') throw answer.value;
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
        const place = store();
        const all = Array.from({ length: place.length }, (_, index) => place.key(index) ?? '');
        return all.filter((key) => key.startsWith(prefix)).map((key) => key.slice(prefix.length));
      }),
  };
}
