import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { ReloadableList } from '@/stores/orders/BillFilter';

/** The lists that are open; the last one lies on top. */
let lists: ReloadableList[] = [];

function forget(list?: ReloadableList) {
  lists = lists.filter((one) => one !== list);
}

/** For a screen that has changed an order: reloads the list that it was opened from, if there is one. */
export const billListRefs = {
  refreshList: () => void lists.at(-1)?.onHeaderRefresh(),
};

/**
 * Gives the `getRef` of a paged list. The list is the remembered one from when its screen comes on top (and, in
 * a pager, its page `isShown`) until another list does; it is forgotten when it closes.
 */
export function useBillListRef(isShown = true): (list: ReloadableList) => void {
  const [list, setList] = useState<ReloadableList>();
  const isOnTop = useIsFocused() && isShown;
  useEffect(() => {
    if (!list || !isOnTop) return;
    forget(list);
    lists.push(list);
  }, [list, isOnTop]);
  useEffect(() => () => forget(list), [list]);
  return setList;
}
