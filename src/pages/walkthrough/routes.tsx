/** What leads a new venue through its first campaign. */
export const playerImportRoutes = {};
