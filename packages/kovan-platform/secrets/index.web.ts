import { pageStorage } from '../keyValue/page';

const prefix = 'kovan-secret:';

/** Uses the browser's ordinary storage, because browsers have no safer place. */
export const secrets = pageStorage('secrets', prefix);

/** Calls `run` when another browser tab removes the secret. Returns a function that stops listening. */
export function onSecretRemoved(key: string, run: () => void) {
  const onStorage = (event: StorageEvent) => event.key === prefix + key && event.newValue === null && run();
  globalThis.addEventListener?.('storage', onStorage);
  return () => globalThis.removeEventListener?.('storage', onStorage);
}
