import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';

/** How requests name the current club and its venue; 0 where there is none. */
export const ofClub = () => ({ stadium_id: currentScope().venue, club_id: rootStore.club.id });

/**
 * For every request about the club: an answer that comes once another club, venue or person is current rejects
 * silently (`stale`).
 */
export const inClub = <T>(answer: Promise<T>): Promise<T> =>
  whileAsked(() => [currentScope(), rootStore.club.id], answer);

/** The servers say that there is no such club any more, and not merely that they won't answer now. */
export const isGone = (cause: unknown) =>
  isRefusal(cause) && (Failure.from(cause).isNotFound || /不存在|已注销/.test(Failure.from(cause).message));

/** It is gone, or this person may not run it any more. */
export const isLost = (cause: unknown) => isGone(cause) || Boolean(Failure.from(cause).isNotPermission);
