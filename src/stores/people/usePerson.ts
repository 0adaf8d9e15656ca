import { reaction, toJS } from 'mobx';
import { useEffect, useState } from 'react';
import { countsOf, type PlayCounts } from '../members/stadiumCMember';
import type { ListedPeople } from './ListedPeople';

/** Like `usePerson`, but also returns a setter, for pages that reload the record themselves. */
export function usePersonState<Person extends PlayCounts & { id?: number; user_id?: number }>(
  store: ListedPeople<Person>,
  initialPerson?: Person,
) {
  const [person, setPerson] = useState(() => toJS(initialPerson ?? store.info));
  useEffect(
    () =>
      reaction(
        () => toJS(store.info),
        (loaded) =>
          setPerson((current) => {
            if (!current.id || loaded.id !== current.id) return current;
            // Keep the current counts if the loaded record has none, unless the member is now linked to
            // another player. That happens when their phone number changes.
            const isSamePlayer = loaded.user_id === current.user_id;
            return { ...loaded, ...(isSamePlayer && !loaded.bill_count && countsOf(current)) };
          }),
      ),
    [store],
  );
  return [person, setPerson] as const;
}

/**
 * Returns the person that a page is about: `initialPerson`, or else the person that the store had loaded when
 * the page opened. Updates when the same person is loaded again; other people and failed loads don't change
 * it.
 */
export const usePerson = <Person extends PlayCounts & { id?: number }>(
  store: ListedPeople<Person>,
  initialPerson?: Person,
): Person => usePersonState(store, initialPerson)[0];
