/** A venue's doors, lights, cameras and broadcast, and what was done with them. */
export const manageLocateRoutes = {};
