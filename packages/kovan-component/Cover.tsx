import { type GestureResponderEvent, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { hearEnd } from './touchEnd';

/** The second of two fast clicks lands on it, and must not mark any text. */
const cover = [StyleSheet.absoluteFill, { userSelect: 'none' } as ViewStyle];

const noClick = (end: Event) => end.preventDefault();
/** A browser clicks what lies there at the release, and by then the cover may have gone. */
const keepEnd = (touch: GestureResponderEvent) => hearEnd(touch, noClick);

/**
 * Keeps touches from what lies beneath it, or from a part of that. A phone makes no view of what only has a place,
 * unless it is told to.
 */
export const Cover = ({ style, ...props }: ViewProps) => (
  <View collapsable={false} style={[cover, style]} onTouchStart={keepEnd} {...props} />
);
