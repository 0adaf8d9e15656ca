import { rootStore } from 'kovan-state/rootStore';

/**
 * Opens the finance page on top of the home screen. Rebuilds the navigation stack, because a transfer removes
 * all earlier screens from it.
 */
export const toFinanceHome = () => rootStore.nav.reset('HomeTab', { to: 'Financy' });
