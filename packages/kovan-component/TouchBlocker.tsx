import { type GestureResponderEvent, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { onTouchEnd } from './onTouchEnd';

/**
 * Disables text selection: the second click of a double click lands on the blocker and would otherwise select
 * text.
 */
const cover = [StyleSheet.absoluteFill, { userSelect: 'none' } as ViewStyle];

const noClick = (end: Event) => end.preventDefault();
/**
 * Cancels the click that a browser fires after a touch. The blocker may be gone by then, and the click would
 * hit what was beneath it.
 */
const cancelClick = (touch: GestureResponderEvent) => onTouchEnd(touch, noClick);

/**
 * Blocks touches to everything beneath it, or only to the area set by `style`. Without `collapsable={false}`,
 * phones would remove the view, because it draws nothing.
 */
export const TouchBlocker = ({ style, ...props }: ViewProps) => (
  <View collapsable={false} style={[cover, style]} onTouchStart={cancelClick} {...props} />
);
