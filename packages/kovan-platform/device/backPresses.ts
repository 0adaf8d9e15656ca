import type { Unsubscribe } from './types';

const handlers: (() => boolean)[] = [];

export function addBackHandler(handle: () => boolean): Unsubscribe {
  const uniqueHandler = () => handle();
  handlers.push(uniqueHandler);
  return () => {
    const index = handlers.indexOf(uniqueHandler);
    if (index >= 0) handlers.splice(index, 1);
  };
}

/** Calls the back handlers, the latest first, until one returns true. Returns whether one did. */
export const pressBack = (): boolean => [...handlers].reverse().some((handle) => handle());

export const clearBackHandlers = () => handlers.splice(0);
