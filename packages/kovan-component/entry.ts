import { screenHeight, screenWidth } from 'kovan-style/units';
import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { useNativeDriver } from './nativeDriver';

type Progress = Animated.Value;
type Motion = (progress: Progress) => object;

const move =
  (axis: 'translateX' | 'translateY', from: number): Motion =>
  (progress) => ({
    transform: [{ [axis]: progress.interpolate({ inputRange: [0, 1], outputRange: [from, 0] }) }],
  });

const fade: Motion = (opacity) => ({ opacity });
const grow: Motion = (progress) => ({
  opacity: progress,
  transform: [{ scale: progress.interpolate({ inputRange: [0, 1], outputRange: [0.9, 1] }) }],
});

const motions = {
  slideTop: move('translateY', -screenHeight),
  scaleTop: move('translateY', -screenHeight),
  slideBottom: move('translateY', screenHeight),
  slideLeft: move('translateX', -screenWidth),
  slideRight: move('translateX', screenWidth),
  fade,
  scale: grow,
};

export type Entry = keyof typeof motions | Motion;

/** How long an opening dialog takes no taps: the second of two fast taps must not answer it. */
const duration = 220;

/** Moves a popup in once; `open` is set when it has arrived. */
export function useEntry(entry?: Entry | (string & {})) {
  const [progress] = useState(() => new Animated.Value(0));
  const [open, setOpen] = useState(false);
  useEffect(() => {
    const settings = { toValue: 1, duration, easing: Easing.out(Easing.cubic) };
    Animated.timing(progress, { ...settings, useNativeDriver }).start();
    const timer = setTimeout(() => setOpen(true), duration);
    return () => clearTimeout(timer);
  }, [progress]);
  const motion = typeof entry === 'function' ? entry : (motions[entry as keyof typeof motions] ?? grow);
  return { open, dimmed: fade(progress), moved: motion(progress) };
}
