import { useEffect } from 'react';

interface List {
  pull(): unknown;
}

const open = new Set<List>();

/** Reloads all open lists of settlement records. For screens that have changed a record. */
export const settleAccountListRefs = {
  refreshSettleAccountList() {
    for (const list of open) list.pull();
  },
};

/** Registers a list with `settleAccountListRefs` until it closes. */
export function useSettleAccountListRef(list?: List) {
  useEffect(() => {
    if (!list) return;
    open.add(list);
    return () => void open.delete(list);
  }, [list]);
}
