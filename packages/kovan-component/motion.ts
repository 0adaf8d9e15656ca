import { AccessibilityInfo, Animated, Easing } from 'react-native';
import { useNativeDriver } from './nativeDriver';

/** Durations of animations, in milliseconds. For closing, see `exitDuration`. */
export const durations = { press: 80, dialog: 160, toast: 200, sheet: 240 };

/**
 * A second tap within this many milliseconds is part of a double tap, and must not press what the first one
 * has opened.
 */
export const doubleTapMs = 500;

/**
 * Like `doubleTapMs`, for lists in which a tap removes a row and the next row moves under the finger. A
 * longer time would also block intentional taps when the user removes several rows quickly.
 */
export const nextTapMs = 300;

/** Returns the duration of a closing animation, which is two thirds of the opening animation's. */
export const exitDuration = (duration: number) => Math.round((duration * 2) / 3);

let isReduced = false;
const setReduced = (isOn: boolean) => {
  isReduced = isOn;
};
AccessibilityInfo.isReduceMotionEnabled().then(setReduced);
AccessibilityInfo.addEventListener('reduceMotionChanged', setReduced);

/** Whether the system is set to reduce motion. Popups then only fade. */
export const prefersReducedMotion = () => isReduced;

/** Returns an animation that slows down towards its end. */
export const animateTo = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, { toValue, duration, easing: Easing.out(Easing.cubic), useNativeDriver });
