import { recordSystemBack, recordTouch } from 'kovan-component/DoubleTapGuard';
import { stopWheels } from 'kovan-component/wheel/rest';
import { watchBackKey } from 'kovan-platform/backKey';
import { orientation } from 'kovan-platform/orientation';
import { appWidthIn } from 'kovan-platform/screen';
import { screenWidth, setWindowScale } from 'kovan-style/units';
import { type ReactNode, useEffect, useState, useSyncExternalStore } from 'react';
import {
  type GestureResponderEvent,
  Platform,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';

const windowStyle = { flex: 1, overflow: 'hidden' } as const;

/**
 * Uses `clip` where the browser supports it. With `hidden`, the content could still be scrolled, and a sheet
 * sliding in from below would move the whole app.
 */
const clipStyle = { overflow: globalThis.CSS?.supports('overflow', 'clip') ? 'clip' : 'hidden' } as ViewStyle;

/**
 * Extra width on phones. Sizes are rounded, so tiles that are meant to fill a row exactly may together be a
 * few hundredths too wide. Without the extra width, the last tile would then wrap.
 */
const extraWidth = Platform.OS === 'web' ? 0 : 0.1;

/**
 * Fits the app into the window. In a wide window, the app is a centred column. If it has switched to
 * landscape, it fills the window instead.
 *
 * Style sheets are computed only once, for the initial width. When the window is resized, the app therefore
 * keeps that width and is scaled as a whole. Nothing is remounted, so typed text is kept.
 */
export function FitToWindow({ children }: { children: ReactNode }) {
  const window = useWindowDimensions();
  const isLandscape = useSyncExternalStore(orientation.onChange, orientation.isLandscape);
  const [fit, setFit] = useState({ width: window.width, column: appWidthIn(window) });
  // Ignore the change if only the window's height has shrunk: that may be due to the keyboard, which must not
  // shrink the app.
  if (window.width !== fit.width || appWidthIn(window) > fit.column)
    setFit({ width: window.width, column: appWidthIn(window) });

  const scale = fit.column / screenWidth;
  setWindowScale(scale, window.height / scale);
  const width = isLandscape ? window.width : fit.column;
  const left = Math.round((window.width - width) / 2);
  const column: ViewStyle = {
    position: 'absolute',
    left,
    top: 0,
    width: width / scale + extraWidth,
    height: `${100 / scale}%`,
    ...clipStyle,
    transformOrigin: 'left top',
    transform: scale === 1 ? undefined : [{ scale }],
  };
  useEffect(() => watchBackKey(recordSystemBack), []);
  const recordPosition = ({ nativeEvent }: GestureResponderEvent) => {
    // In a browser the position is on the event's touches, not on the event itself.
    const { pageX, pageY } = nativeEvent.changedTouches?.[0] ?? nativeEvent;
    recordTouch((pageX - left) / scale, pageY / scale);
  };
  const startTouch = (event: GestureResponderEvent) => {
    recordPosition(event);
    stopWheels();
  };
  // Handle the mouse, too: a mouse or touchpad sends no touch events.
  const touchHandlers = { onTouchStart: startTouch, onMouseDown: startTouch, onTouchEnd: recordPosition };
  return (
    <View style={windowStyle}>
      <View style={column} {...touchHandlers}>
        {children}
      </View>
    </View>
  );
}
