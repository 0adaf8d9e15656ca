import type { Navigator } from 'kovan-state/navigator';
import { useEffect, useRef } from 'react';
import { isWayBack, type LeaveEvent } from './useLeaveQuestion';

/**
 * Runs `leave` in the place of every way back: arrow, back key, swipe and the browser's button. It closes the
 * screen through the `nav` store. Without it the way back is the usual one.
 */
export function useWayBack(navigation: Navigator, leave?: () => unknown) {
  const latest = useRef(leave);
  latest.current = leave;
  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event: LeaveEvent) => {
        if (!latest.current || !isWayBack(event.data.action)) return;
        event.preventDefault();
        // At once: a moment later the browser is restoring its address, and would miss the move.
        latest.current();
      }),
    [navigation],
  );
}
