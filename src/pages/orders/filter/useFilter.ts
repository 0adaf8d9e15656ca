import { useIsFocused } from '@react-navigation/native';
import { currentScope } from 'kovan-state/scope';
import { today } from 'kovan-util/clock';
import { reaction } from 'mobx';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { BillFilter } from '@/stores/orders/BillFilter';

/** A new `turn` asks anew, also for the same. */
interface Asked<Query> {
  query: Query;
  turn: number;
}

/** What `read` gave when the filter was last submitted: all pages ask the same, whatever is tapped meanwhile. */
function useAsked<Query>(read: () => Query) {
  const [asked, setAsked] = useState<Asked<Query>>();
  const [list] = useState(() => {
    let turn = 0;
    let question = '';
    const onHeaderRefresh = () => {
      const query = list.read();
      question = JSON.stringify(query);
      setAsked({ query, turn: ++turn });
    };
    /** A list that lies open goes with the month, though nobody touches it. */
    const follow = () => question && question !== JSON.stringify(list.read()) && onHeaderRefresh();
    return { read, onHeaderRefresh, follow };
  });
  list.read = read;
  // A link may open the list while a switch of venue is still under way.
  useEffect(
    () =>
      reaction(
        () => currentScope().venue,
        (venue) => venue && list.onHeaderRefresh(),
      ),
    [list],
  );
  return [asked, list] as const;
}

/** For a list under a filter bar. It begins with the preset `time`, and leaves behind only what its store keeps. */
export function useFilter<Query>(filter: BillFilter, time: number, read: () => Query) {
  const conditions = useRef({});
  const [asked, list] = useAsked(() => {
    conditions.current = filter.conditions;
    return read();
  });
  useLayoutEffect(() => {
    filter.begin(time);
    filter.setListRef(list);
    filter.submitList();
    return () => {
      // The next visit may have begun while this screen was still sliding out.
      if (filter.listRef !== list) return;
      filter.setListRef();
      filter.resetSearchCondition();
    };
  }, [filter, list, time]);
  useEffect(
    () =>
      reaction(
        // What is being picked isn't chosen yet.
        () => !filter.visible && today(),
        (day) => day && filter.listRef === list && list.follow(),
      ),
    [filter, list],
  );
  const isOnTop = useIsFocused();
  useLayoutEffect(() => {
    // Another list with this filter may have lain above.
    if (!isOnTop) return;
    filter.comeBackTo(list, conditions.current);
    list.follow();
  }, [filter, list, isOnTop]);
  return asked;
}

/** For the list of a search screen. It leaves no search word behind. */
export function useSearch<Query>(filter: BillFilter, read: () => Query) {
  const [asked, list] = useAsked(read);
  useLayoutEffect(() => {
    filter.setRef(list);
    filter.submit();
    return () => {
      filter.setRef();
      // A list beneath has its own word back by now.
      if (!filter.listRef) filter.setSearchKey();
    };
  }, [filter, list]);
  return asked;
}
