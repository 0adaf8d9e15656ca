import { useIsFocused } from '@react-navigation/native';
import type { PagedList } from 'kovan-component/list/RefreshView';
import { eventBus } from 'kovan-util/eventBus';
import { useEffect, useRef } from 'react';
import { newsEvent, orderFigureEvent } from '@/stores/orders/changes';

/** Runs `reload` on an app event, with the id that this names; what isn't shown then reloads when it is. */
export function useOnEvent(
  event: string,
  reload: (wasHidden: boolean, id?: unknown) => unknown,
  isShown = true,
) {
  const isBehind = useRef(false);
  // `useEffectEvent` would keep the first one in an `observer`.
  const newest = useRef(reload);
  newest.current = reload;
  useEffect(() => {
    if (isShown && isBehind.current) {
      isBehind.current = false;
      newest.current(true);
    }
    return eventBus.on(event, (id) => {
      if (isShown) newest.current(false, id);
      else isBehind.current = true;
    });
  }, [event, isShown]);
}

/**
 * For `getRef` of a list that reloads on an app event. Where a row opens a form, let it `restart`: the old rows go at
 * once, for one that is tapped would bring back what was just changed. A list that isn't shown begins anew when it is.
 */
export function useReloadOn(event: string, reload: 'pull' | 'restart' = 'pull', isShown = true) {
  const list = useRef<PagedList>(undefined);
  useOnEvent(
    event,
    (wasHidden, id) => {
      const how = wasHidden ? 'restart' : reload;
      if (how === 'pull' && typeof id === 'number') list.current?.pullRow(id);
      else list.current?.[how]();
    },
    isShown,
  );
  return (rows: PagedList) => {
    list.current = rows;
  };
}

/** For a screen with figures that come of orders. Beneath another one it waits until it shows again. */
export const useOrderChanges = (reload: () => unknown) =>
  useOnEvent(orderFigureEvent, () => reload(), useIsFocused());

/** The same for what others have booked, paid or cancelled, by a message or while the phone was away. */
export const useOrderNews = (reload: () => unknown) => useOnEvent(newsEvent, () => reload(), useIsFocused());
