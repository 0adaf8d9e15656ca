import type { GestureResponderEvent } from 'react-native';

/** A phone tells the end of a touch to whoever has heard its beginning. */
export const hearEnd = (_touch: GestureResponderEvent, _run: (end: Event) => void) => {};
