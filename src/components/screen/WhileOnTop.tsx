import { useIsFocused, useNavigationState } from '@react-navigation/native';
import { covered, useScreenFocus } from 'kovan-component/focus';
import { routeRegistry } from 'kovan-state/routes';
import { screenWidth } from 'kovan-style/units';
import { useRef } from 'react';
import { View, type ViewProps, type ViewStyle } from 'react-native';

/** It also keeps its width while the one on top lies on its side: pages and lists would lose their place. */
const hidden = { visibility: 'hidden', width: screenWidth } as ViewStyle;

/**
 * In a browser, what another screen covers is out of the keys' reach; a phone knows no such style and needs none.
 * Under a screen that it shines through it stays in sight. The navigator could detach the screen, but then it
 * measures as 0, and its lists and wheels lose their place.
 */
export function WhileOnTop({ style, takesFocus = false, ...props }: ViewProps & { takesFocus?: boolean }) {
  const view = useRef<View>(null);
  const isOnTop = useIsFocused();
  const shinesThrough = useNavigationState(({ routes }) => routeRegistry()[routes.at(-1)!.name]?.seeThrough);
  useScreenFocus(view, takesFocus && isOnTop);
  return (
    <View
      ref={view}
      pointerEvents="box-none"
      {...covered(!isOnTop)}
      {...props}
      style={[style, !isOnTop && !shinesThrough && hidden]}
    />
  );
}
