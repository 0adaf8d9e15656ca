export type Check = () => unknown;

/**
 * Runs the screen's check before a picture is added or removed. If the check returns false, it has to tell
 * the user why.
 */
export const isAllowed = async (check?: Check) => !check || Boolean(await check());
