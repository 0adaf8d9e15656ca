import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { useRef } from 'react';
import { useOrderChanges } from '@/components/screen/useReloadOn';

/**
 * Calls `load` when the screen opens, and again when `deps` or the venue changes. Doesn't show a toast on
 * failure: the screen has to show `failure` itself.
 */
export const useLoad = (load: () => unknown, deps: unknown[] = []) =>
  useRequest(async () => ({ data: await load() }), deps, { quiet: true });

/**
 * Like `useLoad`, but first tries `getCached`, which returns data that another page has loaded. Once an order
 * has changed, always calls `load`.
 */
export function useCachedLoad(getCached: () => unknown, load: () => unknown, deps?: unknown[]) {
  const isOutdated = useRef(false);
  const request = useLoad(() => (!isOutdated.current && getCached()) || load(), deps);
  useOrderChanges(() => {
    isOutdated.current = true;
    request.reload();
  });
  return request;
}

/**
 * Loads this month's turnover if the store doesn't have it yet, for instance because the page was opened by a
 * link, the manager has switched venues, or a new month has begun.
 */
export function useMonthFigures() {
  const { unSettlement } = rootStore;
  const { figures, range, fetchInfo } = unSettlement;
  return useCachedLoad(() => unSettlement.figures, fetchInfo, [range, !figures]);
}
