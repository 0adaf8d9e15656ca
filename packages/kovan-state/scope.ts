import { whileAsked } from 'kovan-util/question';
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
