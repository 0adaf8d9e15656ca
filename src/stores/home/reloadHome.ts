import { rootStore } from 'kovan-state/rootStore';
import { gathered } from '../core/gathered';

/**
 * For the `reload` of whatever changes orders, money or people: the home tab that shows loads anew, the others when
 * they are shown next.
 */
export const reloadHome = gathered(() => rootStore.homeRefresh.forceRefreshCurrent());
