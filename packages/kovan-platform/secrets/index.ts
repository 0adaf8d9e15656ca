import * as SecureStore from 'expo-secure-store';
import { failed } from '../error';
import { READ_FAILED, WRITE_FAILED } from '../keyValue/messages';
import type { KeyValue } from '../keyValue/types';

/** Key of the entry that lists all other keys, because the secure store can't list them itself. */
const keyListKey = 'names';

/** Escapes a key, because the secure store allows only letters, digits, "-", "_" and "." in keys. */
const escapeKey = (key: string) =>
  `kovan.${key.replace(/[^A-Za-z0-9.-]/gu, (char) => `_${char.codePointAt(0)!.toString(16)}_`)}`;

async function guard<T>(message: string, work: Promise<T>): Promise<T> {
  try {
    return await work;
  } catch (cause) {
    throw failed(message, cause);
  }
}

const names = async (): Promise<string[]> =>
  JSON.parse((await guard(READ_FAILED, SecureStore.getItemAsync(keyListKey))) ?? '[]');

let lastUpdate: Promise<unknown> = Promise.resolve();

/** Updates the list of keys. Updates run one after another, so that none overwrites another. */
function updateKeyList(change: (all: string[]) => string[]): Promise<void> {
  const update = lastUpdate.then(async () => {
    await guard(WRITE_FAILED, SecureStore.setItemAsync(keyListKey, JSON.stringify(change(await names()))));
  });
  lastUpdate = update.catch(() => {});
  return update;
}

export const secrets: KeyValue = {
  get: (key) => guard(READ_FAILED, SecureStore.getItemAsync(escapeKey(key))),
  async set(key, value) {
    await guard(WRITE_FAILED, SecureStore.setItemAsync(escapeKey(key), value));
    await updateKeyList((all) => (all.includes(key) ? all : [...all, key]));
  },
  async remove(key) {
    await guard(WRITE_FAILED, SecureStore.deleteItemAsync(escapeKey(key)));
    await updateKeyList((all) => all.filter((name) => name !== key));
  },
  keys: names,
};

/** Does nothing: on a phone, only the app itself can remove a secret. In a browser, another tab can. */
export const onSecretRemoved = (_key: string, _run: () => void) => () => {};
