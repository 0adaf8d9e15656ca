import { fingerAt, fingerOutside } from 'kovan-component/SecondTap';
import { restWheels } from 'kovan-component/wheel/rest';
import { hearBackKey } from 'kovan-platform/backKey';
import { orientation } from 'kovan-platform/orientation';
import { columnIn } from 'kovan-platform/screen';
import { followWindow, screenWidth } from 'kovan-style/units';
import { type ReactNode, useEffect, useState, useSyncExternalStore } from 'react';
import {
  type GestureResponderEvent,
  Platform,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';

const room = { flex: 1, overflow: 'hidden' } as const;

/** A browser scrolls what is only hidden: sheets that slide in from below would let it move the whole app. */
const cut = { overflow: globalThis.CSS?.supports('overflow', 'clip') ? 'clip' : 'hidden' } as ViewStyle;

/** Sizes are rounded, so that tiles which fill a line are wider by some hundredths: a phone would break it for one. */
const spare = Platform.OS === 'web' ? 0 : 0.1;

/**
 * Style sheets are converted once, for the width at the start. So the app keeps that width, and is scaled as a
 * whole when the window changes: nothing is made anew, and what was typed stays. Only what is watched on the phone's
 * side gets the whole window.
 */
export function Fitted({ children }: { children: ReactNode }) {
  const window = useWindowDimensions();
  const isOnSide = useSyncExternalStore(orientation.onChange, orientation.isOnSide);
  const [fit, setFit] = useState({ width: window.width, column: columnIn(window) });
  // A keyboard makes the window lower, and must not make the app smaller.
  if (window.width !== fit.width || columnIn(window) > fit.column)
    setFit({ width: window.width, column: columnIn(window) });

  const scale = fit.column / screenWidth;
  followWindow(scale, window.height / scale);
  const width = isOnSide ? window.width : fit.column;
  const left = Math.round((window.width - width) / 2);
  const column: ViewStyle = {
    position: 'absolute',
    left,
    top: 0,
    width: width / scale + spare,
    height: `${100 / scale}%`,
    ...cut,
    transformOrigin: 'left top',
    transform: scale === 1 ? undefined : [{ scale }],
  };
  useEffect(() => hearBackKey(fingerOutside), []);
  const follow = ({ nativeEvent }: GestureResponderEvent) => {
    // A browser's own event has its place with each finger.
    const { pageX, pageY } = nativeEvent.changedTouches?.[0] ?? nativeEvent;
    fingerAt((pageX - left) / scale, pageY / scale);
  };
  const touch = (event: GestureResponderEvent) => {
    follow(event);
    restWheels();
  };
  // A mouse and a touch pad tell of no touches.
  const touched = { onTouchStart: touch, onMouseDown: touch, onTouchEnd: follow };
  return (
    <View style={room}>
      <View style={column} {...touched}>
        {children}
      </View>
    </View>
  );
}
