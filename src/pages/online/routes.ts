/** What an approved venue sets up before it takes bookings. */
export const onlineRoutes = {};
