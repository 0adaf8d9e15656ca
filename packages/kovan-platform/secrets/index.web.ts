import { pageStorage } from '../keyValue/page';

const prefix = 'kovan-secret:';

/** A browser has no safer place than its ordinary storage. */
export const secrets = pageStorage('secrets', prefix);

/** Runs when another tab of the browser has removed that secret. Answers how to stop listening. */
export function onSecretRemoved(key: string, run: () => void) {
  const hear = (event: StorageEvent) => event.key === prefix + key && event.newValue === null && run();
  globalThis.addEventListener?.('storage', hear);
  return () => globalThis.removeEventListener?.('storage', hear);
}
