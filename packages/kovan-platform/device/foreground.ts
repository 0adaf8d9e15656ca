import type { Unsubscribe } from './types';

const watchers = new Set<() => void>();

export function addForegroundWatcher(run: () => void): Unsubscribe {
  const own = () => run();
  watchers.add(own);
  return () => void watchers.delete(own);
}

export function comeToForeground() {
  for (const run of [...watchers]) run();
}

export const forgetWatchers = () => watchers.clear();
