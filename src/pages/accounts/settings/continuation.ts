/** Calls what the opener of a screen handed over. A link can only hand over texts. */
export function goOn<Args extends unknown[]>(next: ((...args: Args) => unknown) | undefined, ...args: Args) {
  if (typeof next === 'function') next(...args);
}
