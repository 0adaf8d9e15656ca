import { Failure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { when } from 'mobx';
import { rootStore } from './rootStore';

/** Returns the ids of the user and the venue whose data the app currently shows. */
export const currentScope = () => ({
  user: rootStore.user?.info?.id || 0,
  venue: rootStore.stadium?.info?.id || 0,
});

/** Returns a storage key for `name` that belongs to the signed-in user. */
export const userKey = (name: string) => `u${currentScope().user}:${name}`;

/**
 * Passes on the response to a request, but rejects without a message (`stale`) if the venue was switched or
 * the user signed out meanwhile. Use it for every response that is stored for a venue or a user.
 */
export const ifSameVenue = <T>(request: Promise<T>): Promise<T> => ifUnchanged(currentScope, request);

/** Like `ifSameVenue`, for the user's own data: rejects after a sign-out, but not after a venue switch. */
export const ifSameUser = <T>(request: Promise<T>): Promise<T> =>
  ifUnchanged(() => currentScope().user, request);

/**
 * Returns a key that identifies the current user, venue and top screen. Pass this function to `ifUnchanged`
 * to drop responses that arrive after the user has left the screen.
 */
export const screenKey = () => JSON.stringify([currentScope(), rootStore.nav?.topRoute?.key]);

/**
 * Returns a function that checks whether the user, venue and top screen are still the same. Call that
 * function after waiting for a response or for the manager's decision.
 */
export function trackScreen(): () => boolean {
  const here = screenKey();
  return () => screenKey() === here;
}

/**
 * Passes on the result of a request or a question that comes before a change. Rejects without a message
 * (`stale`) as soon as the manager leaves the screen, even if they are back before the result arrives, so
 * that the change isn't sent.
 */
export function ifSameScreen<T>(result: T | Promise<T>): Promise<T> {
  const isHere = trackScreen();
  const left = when(() => !isHere());
  const givenUp = left.then(() => {
    throw new Failure('', { stale: true });
  });
  return ifUnchanged(screenKey, Promise.race([result, givenUp]).finally(left.cancel));
}
