import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { whileAsked } from 'kovan-util/question';

/** How requests name the current club and its venue; 0 where there is none. */
export const ofClub = () => ({ stadium_id: currentScope().venue, club_id: rootStore.club.id });

/**
 * For every request about the club: an answer that comes once another club, venue or person is current rejects
 * silently (`stale`).
 */
export const inClub = <T>(answer: Promise<T>): Promise<T> =>
  whileAsked(() => [currentScope(), rootStore.club.id], answer);
