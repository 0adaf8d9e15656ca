import type { GestureResponderEvent } from 'react-native';

/**
 * In browsers, calls `run` when the touch ends, even if the touched element has been removed by then. Does
 * nothing on phones: there, the view where a touch began always receives its end.
 */
export const onTouchEnd = (_touch: GestureResponderEvent, _run: (end: Event) => void) => {};
