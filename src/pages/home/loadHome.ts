import { lazy } from 'kovan-state/lazy';

export const HomeTab = lazy(() => import('./HomeTabPage'));

/** Whoever knows that the home screens come next asks for them early. */
export const loadHome = HomeTab.load;
