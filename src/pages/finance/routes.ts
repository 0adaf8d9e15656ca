export const financyRoutes = {
  // The statement and its transfer-out
  // Records
  // The account that gets the money
  // Reports
  // The finance home and the first settlement pages
};
