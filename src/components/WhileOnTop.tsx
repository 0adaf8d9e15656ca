import { useIsFocused } from '@react-navigation/native';
import { useScreenFocus } from 'kovan-component/focus';
import { screenWidth } from 'kovan-style/units';
import { useRef } from 'react';
import { View, type ViewProps, type ViewStyle } from 'react-native';

/** It also keeps its width while the one on top lies on its side: pages and lists would lose their place. */
const hidden = { visibility: 'hidden', width: screenWidth } as ViewStyle;

/**
 * In a browser, what another screen covers is out of the keys' reach; a phone knows no such style and needs none.
 * The navigator could detach the screen, but then it measures as 0, and its lists and wheels lose their place.
 */
export function WhileOnTop({ style, takesFocus = false, ...props }: ViewProps & { takesFocus?: boolean }) {
  const view = useRef<View>(null);
  const isOnTop = useIsFocused();
  useScreenFocus(view, takesFocus && isOnTop);
  return <View ref={view} pointerEvents="box-none" {...props} style={[style, !isOnTop && hidden]} />;
}
