import type { Navigator } from 'kovan-state/navigator';
import { useEffect, useRef } from 'react';
import { isBackAction, type LeaveEvent } from './useLeaveQuestion';

/**
 * Calls `leave` whenever the user goes back: with the header's arrow, the back key, a swipe or the browser's
 * back button. The screen then stays open, so `leave` has to close it through the `nav` store. Without
 * `leave`, the screen closes as usual.
 */
export function useOnGoBack(navigation: Navigator, leave?: () => unknown) {
  const latest = useRef(leave);
  latest.current = leave;
  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event: LeaveEvent) => {
        if (!latest.current || !isBackAction(event.data.action)) return;
        event.preventDefault();
        // Call `leave` synchronously. Otherwise, after a press of the browser's back button, the navigator
        // restores this screen's URL, which would undo a later navigation.
        latest.current();
      }),
    [navigation],
  );
}
