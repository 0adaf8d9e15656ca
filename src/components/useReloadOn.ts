import type { PagedList } from 'kovan-component/list/RefreshView';
import { eventBus } from 'kovan-util/eventBus';
import { useEffect, useRef } from 'react';

/**
 * For `getRef` of a list that reloads on an app event. Where a row opens a form, let it `restart`: the old rows go at
 * once, for one that is tapped would bring back what was just changed. A list that isn't shown begins anew when it is.
 */
export function useReloadOn(event: string, reload: 'pull' | 'restart' = 'pull', isShown = true) {
  const list = useRef<PagedList>(undefined);
  const isBehind = useRef(false);
  useEffect(() => {
    if (isShown && isBehind.current) {
      isBehind.current = false;
      list.current?.restart();
    }
    return eventBus.on(event, () => {
      if (isShown) list.current?.[reload]();
      else isBehind.current = true;
    });
  }, [event, reload, isShown]);
  return (rows: PagedList) => {
    list.current = rows;
  };
}
