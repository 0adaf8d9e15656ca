import type { GestureResponderEvent } from 'react-native';

/**
 * Listens on the element where the touch began, because no other element receives the end of the touch, even
 * if this one has been removed.
 */
export function onTouchEnd({ target }: GestureResponderEvent, run: (end: Event) => void) {
  for (const end of ['touchend', 'touchcancel'])
    (target as unknown as HTMLElement).addEventListener(end, run);
}
