import { useLayoutEffect, useState } from 'react';
import type { ViewStyle } from 'react-native';
import { Cover } from './Cover';

/** Nobody can mean what still moves. */
const moving = 250;
/** What comes later than this after a touch comes by itself, most often with an answer. */
const atOnce = 300;
/** Both taps of a thumb lie this near to each other. */
const reach = 60;

const finger = { left: 0, top: 0, time: 0 };

/** A finger has just been there, as the layers of the app count. */
export function fingerAt(x: number, y: number) {
  Object.assign(finger, { left: x - reach, top: y - reach, time: Date.now() });
}

/** The system's own way back was taken: no tap on the app can be its second one. */
export const fingerOutside = () => fingerAt(-1000, -1000);

/**
 * Keeps the second of two taps from what the first one has brought: every touch while things move, then those where the
 * first one was. What comes by itself is covered as a whole: a finger may be on its way to something else.
 */
export function SecondTap() {
  const [spot, setSpot] = useState<ViewStyle>();
  useLayoutEffect(() => {
    const { time, ...place } = finger;
    if (Date.now() - time > atOnce) return;
    const timer = setTimeout(() => setSpot({ ...place, width: 2 * reach, height: 2 * reach }), moving);
    return () => clearTimeout(timer);
  }, []);
  return <Cover testID="shield" style={spot} />;
}
