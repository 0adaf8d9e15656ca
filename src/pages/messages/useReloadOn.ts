import type { PagedList } from 'kovan-component/list/RefreshView';
import { eventBus } from 'kovan-util/eventBus';
import { useEffect, useRef } from 'react';

/** For `getRef` of a list that reloads on an app event. */
export function useReloadOn(event: string) {
  const list = useRef<PagedList>(undefined);
  useEffect(() => eventBus.on(event, () => list.current?.pull()), [event]);
  return (rows: PagedList) => {
    list.current = rows;
  };
}
