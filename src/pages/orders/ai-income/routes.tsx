/** What the platform's AI services earned a venue in a month. */
export const aiIncomeRoutes = {};
