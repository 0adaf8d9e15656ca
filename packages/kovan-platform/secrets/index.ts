import * as SecureStore from 'expo-secure-store';
import { failed } from '../error';
import { READ_FAILED, WRITE_FAILED } from '../keyValue/messages';
import type { KeyValue } from '../keyValue/types';

/** The secure store can't list its names, so it keeps a list of them. */
const NAMES = 'names';

/** The secure store takes only letters, digits, "-", "_" and "." in a name. */
const safe = (key: string) =>
  `kovan.${key.replace(/[^A-Za-z0-9.-]/gu, (char) => `_${char.codePointAt(0)!.toString(16)}_`)}`;

async function guard<T>(message: string, work: Promise<T>): Promise<T> {
  try {
    return await work;
  } catch (cause) {
    throw failed(message, cause);
  }
}

const names = async (): Promise<string[]> =>
  JSON.parse((await guard(READ_FAILED, SecureStore.getItemAsync(NAMES))) ?? '[]');

let turn: Promise<unknown> = Promise.resolve();

/** Changes of the list wait for each other, or one of them would be lost. */
function changeNames(change: (all: string[]) => string[]): Promise<void> {
  const mine = turn.then(async () => {
    await guard(WRITE_FAILED, SecureStore.setItemAsync(NAMES, JSON.stringify(change(await names()))));
  });
  turn = mine.catch(() => {});
  return mine;
}

export const secrets: KeyValue = {
  get: (key) => guard(READ_FAILED, SecureStore.getItemAsync(safe(key))),
  async set(key, value) {
    await guard(WRITE_FAILED, SecureStore.setItemAsync(safe(key), value));
    await changeNames((all) => (all.includes(key) ? all : [...all, key]));
  },
  async remove(key) {
    await guard(WRITE_FAILED, SecureStore.deleteItemAsync(safe(key)));
    await changeNames((all) => all.filter((name) => name !== key));
  },
  keys: names,
};

/** On a phone nobody else shares the store. */
export const onSecretRemoved = (_key: string, _run: () => void) => () => {};
