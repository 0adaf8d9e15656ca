/** What the AI tab and the home open of the AI services. */
export const aiServiceRoutes = {};
