import { useEffect } from 'react';

interface List {
  pull(): unknown;
}

const open = new Set<List>();

/** For a screen that has changed a record: reloads every list of records that is open. */
export const settleAccountListRefs = {
  refreshSettleAccountList() {
    for (const list of open) list.pull();
  },
};

/** Remembers the list until it closes. */
export function useSettleAccountListRef(list?: List) {
  useEffect(() => {
    if (!list) return;
    open.add(list);
    return () => void open.delete(list);
  }, [list]);
}
