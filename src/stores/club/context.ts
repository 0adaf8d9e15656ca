import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';

/** Returns the ids of the current club and its venue as request parameters; 0 if there is none. */
export const clubParams = () => ({ stadium_id: currentScope().venue, club_id: rootStore.club.id });

/**
 * Like `ifSameVenue`, but also rejects if the current club has changed. Use it for every request about the
 * current club.
 */
export const ifSameClub = <T>(request: Promise<T>): Promise<T> =>
  ifUnchanged(() => [currentScope(), rootStore.club.id], request);

/** Whether the servers say that the club no longer exists, as opposed to any other failure. */
export const isClubGone = (cause: unknown) =>
  isRefusal(cause) && (Failure.from(cause).isNotFound || /不存在|已注销/.test(Failure.from(cause).message));

/** Whether the club no longer exists or this manager may no longer run it. */
export const isClubLost = (cause: unknown) =>
  isClubGone(cause) || Boolean(Failure.from(cause).isNotPermission);
