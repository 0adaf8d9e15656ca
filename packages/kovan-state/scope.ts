import { Failure } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { when } from 'mobx';
import { rootStore } from './rootStore';

/** Whose data the app shows at present. */
export const currentScope = () => ({
  user: rootStore.user?.info?.id || 0,
  venue: rootStore.stadium?.info?.id || 0,
});

/** The storage key of that name for the signed-in person. */
export const userKey = (name: string) => `u${currentScope().user}:${name}`;

/**
 * For every request whose answer is kept for a venue or a user: an answer that comes after a venue switch or
 * a sign-out rejects silently (`stale`).
 */
export const inScope = <T>(answer: Promise<T>): Promise<T> => whileAsked(currentScope, answer);

/** The same for what is the person's own: its answer outlasts a venue switch, but no sign-out. */
export const forUser = <T>(answer: Promise<T>): Promise<T> => whileAsked(() => currentScope().user, answer);

/** Person, venue and the screen on top. As the question of `whileAsked`, it drops an answer for one who has left. */
export const place = () => JSON.stringify([currentScope(), rootStore.nav?.topRoute?.key]);

/** For after a wait or a question: says whether person, venue and screen are still those of now. */
export function stillHere(): () => boolean {
  const here = place();
  return () => place() === here;
}

/**
 * For what a change reads or asks before it goes out: whoever leaves the screen has given it up. It rejects silently
 * that moment, not when the answer comes, and also for one who is back by then.
 */
export function whileHere<T>(answer: T | Promise<T>): Promise<T> {
  const isHere = stillHere();
  const left = when(() => !isHere());
  const givenUp = left.then(() => {
    throw new Failure('', { stale: true });
  });
  return whileAsked(place, Promise.race([answer, givenUp]).finally(left.cancel));
}
