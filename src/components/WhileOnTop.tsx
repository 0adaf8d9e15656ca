import { useIsFocused } from '@react-navigation/native';
import { View, type ViewProps, type ViewStyle } from 'react-native';

const hidden = { visibility: 'hidden' } as ViewStyle;

/**
 * In a browser, what another screen covers is out of the keys' reach; a phone knows no such style and needs none.
 * The navigator could detach the screen, but then it measures as 0, and its lists and wheels lose their place.
 */
export const WhileOnTop = ({ style, ...props }: ViewProps) => (
  <View pointerEvents="box-none" {...props} style={[style, !useIsFocused() && hidden]} />
);
