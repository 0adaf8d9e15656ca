import type { GestureResponderEvent } from 'react-native';

/**
 * Calls `run` when the touch ends. Listens on the element where the touch began: if it has been removed by
 * then, no other element receives the event.
 */
export function onTouchEnd({ target }: GestureResponderEvent, run: (end: Event) => void) {
  for (const end of ['touchend', 'touchcancel'])
    (target as unknown as HTMLElement).addEventListener(end, run);
}
