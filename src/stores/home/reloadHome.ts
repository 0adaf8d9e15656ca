import { rootStore } from 'kovan-state/rootStore';
import { throttled } from '../core/throttled';

/**
 * Reloads the visible home tab now, and the others when they are next shown. Call this after a change to
 * orders, money or people.
 */
export const reloadHome = throttled(() => rootStore.homeRefresh.forceRefreshCurrent());
