export const stadiumManageRoutes = {
  // The home, and what it opens without a review
  // Grounds and prices
  // What the platform reviews
  // The AI box
};
