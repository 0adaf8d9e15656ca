import { reaction, toJS } from 'mobx';
import { useEffect, useState } from 'react';
import { countsOf, type PlayCounts } from '../members/stadiumCMember';
import type { ListedPeople } from './ListedPeople';

/** As `usePerson`, for a page that also reads the record anew by itself. */
export function usePersonState<Person extends PlayCounts & { id?: number; user_id?: number }>(
  store: ListedPeople<Person>,
  given?: Person,
) {
  const [person, setPerson] = useState(() => toJS(given ?? store.info));
  useEffect(
    () =>
      reaction(
        () => toJS(store.info),
        (loaded) =>
          setPerson((own) => {
            if (!own.id || loaded.id !== own.id) return own;
            // With another number, a member is another player.
            const isSame = loaded.user_id === own.user_id;
            return { ...loaded, ...(isSame && !loaded.bill_count && countsOf(own)) };
          }),
      ),
    [store],
  );
  return [person, setPerson] as const;
}

/**
 * The person whom a page is about: the given one, else the one whom the store loaded last when the page opens. It
 * follows when that person is loaded again, and stays when somebody else is, or a load fails.
 */
export const usePerson = <Person extends PlayCounts & { id?: number }>(
  store: ListedPeople<Person>,
  given?: Person,
): Person => usePersonState(store, given)[0];
