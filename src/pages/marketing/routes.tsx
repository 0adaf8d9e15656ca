/** Posters and messages that win players. */
export const marketingRoutes = {};
