/** The way from an ordinary venue to an AI venue. */
export const stadiumInfoSettingAIRoutes = {};
