import type { GestureResponderEvent } from 'react-native';

/** The end of a touch reaches the view where it began, and nobody else once that has been taken away. */
export function hearEnd({ target }: GestureResponderEvent, run: (end: Event) => void) {
  for (const end of ['touchend', 'touchcancel'])
    (target as unknown as HTMLElement).addEventListener(end, run);
}
