import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

/** The second of two fast clicks lands on it, and must not mark any text. */
const cover = [StyleSheet.absoluteFill, { userSelect: 'none' } as ViewStyle];

/** Keeps touches from what lies beneath it. A phone makes no view of what only has a place, unless it is told to. */
export const Cover = (props: ViewProps) => <View collapsable={false} style={cover} {...props} />;
