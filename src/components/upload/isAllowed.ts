export type Check = () => unknown;

/** A screen's own check before a picture comes or goes; it tells the user by itself why not. */
export const isAllowed = async (check?: Check) => !check || Boolean(await check());
