import type { Unsubscribe } from './types';

const handlers: (() => boolean)[] = [];

export function addBackHandler(handle: () => boolean): Unsubscribe {
  const own = () => handle();
  handlers.push(own);
  return () => {
    const index = handlers.indexOf(own);
    if (index >= 0) handlers.splice(index, 1);
  };
}

/** The last one registered is asked first, as on a phone. Answers whether one of them dealt with the press. */
export const pressBack = (): boolean => [...handlers].reverse().some((handle) => handle());

export const forgetBackHandlers = () => handlers.splice(0);
