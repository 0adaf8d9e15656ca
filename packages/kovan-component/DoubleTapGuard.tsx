import { useLayoutEffect, useState } from 'react';
import type { ViewStyle } from 'react-native';
import { TouchBlocker } from './TouchBlocker';

/** How long to block all touches while newly opened content moves into place, in milliseconds. */
const fullCoverMs = 250;
/**
 * Maximum time between a touch and what it opens, in milliseconds. Content that appears later was opened by
 * something else, most often by a server's response.
 */
const openedByTouchMs = 300;
/** Maximum distance between the two taps of a double tap, in screen units. */
const doubleTapRadius = 60;

const lastTouch = { left: 0, top: 0, time: 0 };

/** Records the time and position of a touch, in the coordinates of the app's overlays. */
export function recordTouch(x: number, y: number) {
  Object.assign(lastTouch, { left: x - doubleTapRadius, top: y - doubleTapRadius, time: Date.now() });
}

/**
 * Records that the user went back with the system's key or gesture. Otherwise, the next tap could be blocked
 * as the second one of a double tap.
 */
export const recordSystemBack = () => recordTouch(-1000, -1000);

/**
 * Keeps the second tap of a double tap from hitting what the first one opened. Blocks everything while the
 * new content is moving, then only the spot that was tapped. If no touch has opened the content, everything
 * stays blocked until this component is removed, because the user may be about to tap what was there before.
 */
export function DoubleTapGuard() {
  const [spot, setSpot] = useState<ViewStyle>();
  useLayoutEffect(() => {
    const { time, ...place } = lastTouch;
    if (Date.now() - time > openedByTouchMs) return;
    const timer = setTimeout(
      () => setSpot({ ...place, width: 2 * doubleTapRadius, height: 2 * doubleTapRadius }),
      fullCoverMs,
    );
    return () => clearTimeout(timer);
  }, []);
  return <TouchBlocker testID="shield" style={spot} />;
}
