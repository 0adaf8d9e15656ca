import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

interface List {
  onHeaderRefresh(): unknown;
}

/** The lists that are open; the last one lies on top. */
const slots = { list: [] as List[], listForEarning: [] as List[] };

type Slot = keyof typeof slots;

function forget(slot: Slot, list?: List) {
  slots[slot] = slots[slot].filter((one) => one !== list);
}

/** For a screen that has changed an order: reloads the list that it was opened from, if there is one. */
export const billListRefs = {
  refreshList: () => void slots.list.at(-1)?.onHeaderRefresh(),
  refreshListForEarning: () => void slots.listForEarning.at(-1)?.onHeaderRefresh(),
};

/**
 * Gives the `getRef` of a paged list. The list is the remembered one from when its screen comes on top (and, in
 * a pager, its page `isShown`) until another list does; it is forgotten when it closes.
 */
export function useBillListRef(slot: Slot = 'list', isShown = true): (list: List) => void {
  const [list, setList] = useState<List>();
  const isOnTop = useIsFocused() && isShown;
  useEffect(() => {
    if (!list || !isOnTop) return;
    forget(slot, list);
    slots[slot].push(list);
  }, [slot, list, isOnTop]);
  useEffect(() => () => forget(slot, list), [slot, list]);
  return setList;
}
