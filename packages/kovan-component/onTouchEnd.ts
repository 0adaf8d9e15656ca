import type { GestureResponderEvent } from 'react-native';

/**
 * In browsers, calls `run` when the touch ends. Does nothing on phones: there, the view where a touch began
 * always receives its end.
 */
export const onTouchEnd = (_touch: GestureResponderEvent, _run: (end: Event) => void) => {};
