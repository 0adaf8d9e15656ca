/** Signing an agreement by a video. */
export const videoSignRoutes = {};
