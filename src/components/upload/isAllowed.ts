export type Check = () => unknown;

/**
 * Resolves to whether the screen's `check` allows adding or removing a picture. If it doesn't, the check has
 * to tell the user why.
 */
export const isAllowed = async (check?: Check) => !check || Boolean(await check());
