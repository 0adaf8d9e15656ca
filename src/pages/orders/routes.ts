import { settleRoutes } from './settle/routes';

export const billRoutes = {
  // The order lists
  // One order
  // The orders behind a settlement
  ...settleRoutes,
};
