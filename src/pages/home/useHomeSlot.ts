import { rootStore } from 'kovan-state/rootStore';
import { useLayoutEffect } from 'react';

/**
 * Registers a home tab, so that it reloads when its data becomes outdated. Returns a function that reloads
 * it.
 */
export function useHomeSlot(index: number, load: () => Promise<unknown>) {
  const { homeRefresh } = rootStore;
  const refresh = () => homeRefresh.loadPage(index, load);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for every tab that opens
  useLayoutEffect(() => homeRefresh.setRefBy(index, { __refresh: refresh }), [homeRefresh, index]);
  return refresh;
}
