/** Calls a callback that was passed to a screen. Links can only pass strings, which are ignored. */
export function callIfFunction<Args extends unknown[]>(
  next: ((...args: Args) => unknown) | undefined,
  ...args: Args
) {
  if (typeof next === 'function') next(...args);
}
