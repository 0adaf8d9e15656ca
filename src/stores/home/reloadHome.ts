import { rootStore } from 'kovan-state/rootStore';

let isAsked = false;

/**
 * For the `reload` of whatever changes orders, money or people: the home tab that shows loads anew, the others when
 * they are shown next. Who says it several times for one change is heard once.
 */
export function reloadHome() {
  if (isAsked) return;
  isAsked = true;
  queueMicrotask(() => {
    isAsked = false;
    rootStore.homeRefresh.forceRefreshCurrent();
  });
}
