import type { PagedList } from 'kovan-component/list/RefreshView';
import { eventBus } from 'kovan-util/eventBus';
import { useEffect, useRef } from 'react';

/**
 * For `getRef` of a list that reloads on an app event. Where a row opens a form, let it `restart`: the old rows go at
 * once, for one that is tapped would bring back what was just changed. Without an event nothing reloads it for now.
 */
export function useReloadOn(event: string | undefined, reload: 'pull' | 'restart' = 'pull') {
  const list = useRef<PagedList>(undefined);
  useEffect(() => (event ? eventBus.on(event, () => list.current?.[reload]()) : undefined), [event, reload]);
  return (rows: PagedList) => {
    list.current = rows;
  };
}
