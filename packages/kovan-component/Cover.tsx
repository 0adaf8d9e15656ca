import { type GestureResponderEvent, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

/** The second of two fast clicks lands on it, and must not mark any text. */
const cover = [StyleSheet.absoluteFill, { userSelect: 'none' } as ViewStyle];

/** A browser clicks what lies there after the release: by then the cover may have gone. */
const endHere = (event: GestureResponderEvent) => event.preventDefault();

/**
 * Keeps touches from what lies beneath it, or from a part of that. A phone makes no view of what only has a place,
 * unless it is told to.
 */
export const Cover = ({ style, ...props }: ViewProps) => (
  <View collapsable={false} style={[cover, style]} onTouchEnd={endHere} {...props} />
);
