/** The venue's players, as one list and one by one. */
export const userManageRoutes = {};
