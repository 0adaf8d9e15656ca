import { useIsFocused } from '@react-navigation/native';
import { currentScope } from 'kovan-state/scope';
import { today } from 'kovan-util/clock';
import { reaction } from 'mobx';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { BillFilter } from '@/stores/orders/BillFilter';

/** A submitted query. A new `submitCount` makes the list load again, even if the query is the same. */
interface SubmittedQuery<Query> {
  query: Query;
  submitCount: number;
}

/**
 * Returns the last submitted query, and an object that submits a new one. All pages of a list are loaded with
 * the submitted query, even if the filters are changed meanwhile.
 */
function useSubmittedQuery<Query>(read: () => Query) {
  const [submitted, setSubmitted] = useState<SubmittedQuery<Query>>();
  const [list] = useState(() => {
    let submitCount = 0;
    let submittedJson = '';
    const onHeaderRefresh = () => {
      const query = list.read();
      submittedJson = JSON.stringify(query);
      setSubmitted({ query, submitCount: ++submitCount });
    };
    /** Reloads the list if its query has changed, for example because a new day or month has begun. */
    const reloadIfChanged = () =>
      submittedJson && submittedJson !== JSON.stringify(list.read()) && onHeaderRefresh();
    return { read, onHeaderRefresh, reloadIfChanged };
  });
  list.read = read;
  // Reload when the venue changes: a link may open the list while the app is still switching to another
  // venue.
  useEffect(
    () =>
      reaction(
        () => currentScope().venue,
        (venue) => venue && list.onHeaderRefresh(),
      ),
    [list],
  );
  return [submitted, list] as const;
}

/**
 * Returns the submitted query of a list with a filter bar. `time` is the time preset to start with. Resets
 * the filters when the screen closes, except for those that the store keeps, such as `card_type`.
 */
export function useFilter<Query>(filter: BillFilter, time: number, read: () => Query) {
  const conditions = useRef({});
  const [submitted, list] = useSubmittedQuery(() => {
    conditions.current = filter.conditions;
    return read();
  });
  useLayoutEffect(() => {
    filter.initFilters(time);
    filter.setListRef(list);
    filter.submitList();
    return () => {
      // Don't reset the filters if the list has been opened again while this screen was still sliding out.
      if (filter.listRef !== list) return;
      filter.setListRef();
      filter.resetSearchCondition();
    };
  }, [filter, list, time]);
  useEffect(
    () =>
      reaction(
        // Don't reload for a new day while a filter panel is open: the selection isn't final yet.
        () => !filter.visible && today(),
        (day) => day && filter.listRef === list && list.reloadIfChanged(),
      ),
    [filter, list],
  );
  const isOnTop = useIsFocused();
  useLayoutEffect(() => {
    // Restore the filters on return: another list on top of this one may have changed them.
    if (!isOnTop) return;
    filter.restore(list, conditions.current);
    list.reloadIfChanged();
  }, [filter, list, isOnTop]);
  return submitted;
}

/** Returns the submitted query of a search screen. Clears the search text when the screen closes. */
export function useSearch<Query>(filter: BillFilter, read: () => Query) {
  const [submitted, list] = useSubmittedQuery(read);
  useLayoutEffect(() => {
    filter.setRef(list);
    filter.submit();
    return () => {
      filter.setRef();
      // Don't clear the text if there is a list beneath this screen: the list has already restored its own
      // search text.
      if (!filter.listRef) filter.setSearchKey();
    };
  }, [filter, list]);
  return submitted;
}
