import { useIsFocused, useNavigationState } from '@react-navigation/native';
import { inertIf, useScreenFocus } from 'kovan-component/focus';
import { routeRegistry } from 'kovan-state/routes';
import { screenWidth } from 'kovan-style/units';
import { useRef } from 'react';
import { View, type ViewProps, type ViewStyle } from 'react-native';

/** The fixed width keeps the scroll position of pages and lists while the screen above is in landscape. */
const hidden = { visibility: 'hidden', width: screenWidth } as ViewStyle;

/**
 * In a browser, hides a screen that is covered by another one, so that the keyboard can't reach its content.
 * Phones neither support `visibility` nor need it. Below a see-through screen, the content stays visible.
 *
 * The navigator could detach the screen instead, but then its size is measured as 0, and its lists and wheels
 * lose their scroll position.
 */
export function HiddenWhenCovered({
  style,
  takesFocus = false,
  ...props
}: ViewProps & { takesFocus?: boolean }) {
  const view = useRef<View>(null);
  const isOnTop = useIsFocused();
  const isCoverTransparent = useNavigationState(
    ({ routes }) => routeRegistry()[routes.at(-1)!.name]?.seeThrough,
  );
  useScreenFocus(view, takesFocus && isOnTop);
  return (
    <View
      ref={view}
      pointerEvents="box-none"
      {...inertIf(!isOnTop)}
      {...props}
      style={[style, !isOnTop && !isCoverTransparent && hidden]}
    />
  );
}
