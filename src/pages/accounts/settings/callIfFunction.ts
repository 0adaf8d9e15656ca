/**
 * Calls a function that was passed to a screen as a parameter. A screen opened by a link gets a string
 * instead, which is ignored.
 */
export function callIfFunction<Args extends unknown[]>(
  next: ((...args: Args) => unknown) | undefined,
  ...args: Args
) {
  if (typeof next === 'function') next(...args);
}
