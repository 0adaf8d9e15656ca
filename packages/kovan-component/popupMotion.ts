import { screenHeight, screenWidth } from 'kovan-style/units';
import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { animateTo, doubleTapMs, durations, prefersReducedMotion } from './motion';

type Progress = Animated.Value;
type Motion = (progress: Progress) => object;

const move =
  (axis: 'translateX' | 'translateY', side: 1 | -1): Motion =>
  (progress) => {
    const from = side * (axis === 'translateX' ? screenWidth : screenHeight);
    return { transform: [{ [axis]: progress.interpolate({ inputRange: [0, 1], outputRange: [from, 0] }) }] };
  };

const fade: Motion = (opacity) => ({ opacity });
const grow: Motion = (progress) => ({
  opacity: progress,
  transform: [{ scale: progress.interpolate({ inputRange: [0, 1], outputRange: [0.96, 1] }) }],
});

const motions = {
  slideTop: move('translateY', -1),
  scaleTop: move('translateY', -1),
  slideBottom: move('translateY', 1),
  slideLeft: move('translateX', -1),
  slideRight: move('translateX', 1),
  fade,
  scale: grow,
};

export type PopupMotion = keyof typeof motions | Motion;

/**
 * Animates the opening of a popup. The popup must ignore taps until `open` turns true, because the second of
 * two fast taps must not press anything in it.
 */
export function usePopupMotion(name?: PopupMotion | (string & {})) {
  const [progress] = useState(() => new Animated.Value(0));
  const [open, setOpen] = useState(false);
  const motion = typeof name === 'function' ? name : (motions[name as keyof typeof motions] ?? grow);
  const duration = motion === grow || motion === fade ? durations.dialog : durations.sheet;
  useEffect(() => {
    animateTo(progress, 1, duration).start();
    const timer = setTimeout(() => setOpen(true), doubleTapMs);
    return () => clearTimeout(timer);
  }, [progress, duration]);
  return {
    open,
    duration,
    backdropStyle: fade(progress),
    contentStyle: (prefersReducedMotion() ? fade : motion)(progress),
  };
}
