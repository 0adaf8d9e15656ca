/** A venue's way onto the platform: its application, and what follows until it is approved. */
export const applyRoutes = {};
