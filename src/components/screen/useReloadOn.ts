import { useIsFocused } from '@react-navigation/native';
import type { PagedList } from 'kovan-component/list/RefreshView';
import { eventBus } from 'kovan-util/eventBus';
import { useEffect, useRef } from 'react';
import { orderFigureEvent, remoteOrderEvent } from '@/stores/orders/changes';

/**
 * Calls `reload` on an app event, with the id that the event carries. If `isShown` is false at that time,
 * calls `reload` once it is true again, with `wasHidden` set.
 */
export function useOnEvent(
  event: string,
  reload: (wasHidden: boolean, id?: unknown) => unknown,
  isShown = true,
) {
  const isReloadPending = useRef(false);
  // Not `useEffectEvent`: in an `observer`, it would keep the first callback.
  const latest = useRef(reload);
  latest.current = reload;
  useEffect(() => {
    if (isShown && isReloadPending.current) {
      isReloadPending.current = false;
      latest.current(true);
    }
    return eventBus.on(event, (id) => {
      if (isShown) latest.current(false, id);
      else isReloadPending.current = true;
    });
  }, [event, isShown]);
}

/**
 * Makes a list reload on an app event: pass the returned function to the list as `getRef`. If the list is
 * hidden, it restarts once it is shown again.
 *
 * Use `restart` if a tap on a row opens a form: it removes the old rows at once, so that no form opens with
 * outdated values.
 */
export function useReloadOn(event: string, reload: 'pull' | 'restart' = 'pull', isShown = true) {
  const list = useRef<PagedList>(undefined);
  useOnEvent(
    event,
    (wasHidden, id) => {
      const method = wasHidden ? 'restart' : reload;
      if (method === 'pull' && typeof id === 'number') list.current?.pullRow(id);
      else list.current?.[method]();
    },
    isShown,
  );
  return (rows: PagedList) => {
    list.current = rows;
  };
}

/**
 * Calls `reload` after orders were changed on this device. Use it for a screen with totals that are
 * calculated from orders. If the screen is covered, waits until it is shown again.
 */
export const useOrderChanges = (reload: () => unknown) =>
  useOnEvent(orderFigureEvent, () => reload(), useIsFocused());

/**
 * Like `useOrderChanges`, but for orders that others have booked, paid or cancelled. The app learns of them
 * from a message, or when it returns to the foreground.
 */
export const useRemoteOrderChanges = (reload: () => unknown) =>
  useOnEvent(remoteOrderEvent, () => reload(), useIsFocused());
