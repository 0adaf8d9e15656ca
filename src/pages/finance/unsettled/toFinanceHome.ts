import { rootStore } from 'kovan-state/rootStore';

/** After a transfer nothing lies under its last page: the home comes anew, and opens the finance page over itself. */
export const toFinanceHome = () => rootStore.nav.reset('HomeTab', { to: 'Financy' });
