interface List {
  onHeaderRefresh(): unknown;
}

/** Pages that others have loaded anew after a change. A setter answers the function that takes the page out. */
function pageRefs<Info>(reload: (info: Info) => unknown) {
  const refs: { list?: List; info?: Info } = {};
  const setter =
    <Slot extends keyof typeof refs>(slot: Slot) =>
    (page: (typeof refs)[Slot]) => {
      refs[slot] = page;
      return () => {
        if (refs[slot] === page) refs[slot] = undefined;
      };
    };
  return {
    setListRef: setter('list'),
    setInfoRef: setter('info'),
    refreshList: () => void refs.list?.onHeaderRefresh(),
    refreshInfo: () => void (refs.info && reload(refs.info)),
  };
}

export const memberPageRefs = pageRefs<{ onRefresh(): unknown }>((page) => page.onRefresh());
export const userPageRefs = pageRefs<List>((page) => page.onHeaderRefresh());

/** On this event the member list and the pages that show a member's cards are loaded anew. */
export const refreshMembersEvent = 'onRefreshVipList';
