import { AccessibilityInfo, Animated, Easing } from 'react-native';
import { useNativeDriver } from './nativeDriver';

/** How long things take to come, in milliseconds. */
export const durations = { press: 80, dialog: 160, toast: 200, sheet: 240 };

/** Within this time a second tap still belongs to the first: whatever has come under the finger mustn't take it. */
export const doubleTap = 500;

/** In a list whose next row slides under the finger one taps on and on: more would lose taps that are meant. */
export const nextTap = 300;

/** Leaving takes two thirds of coming. */
export const leaving = (duration: number) => Math.round((duration * 2) / 3);

let isReduced = false;
const follow = (isOn: boolean) => {
  isReduced = isOn;
};
AccessibilityInfo.isReduceMotionEnabled().then(follow);
AccessibilityInfo.addEventListener('reduceMotionChanged', follow);

/** The user has asked the system for less motion: things only fade. */
export const lessMotion = () => isReduced;

/** Every move slows down at its end. */
export const glide = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, { toValue, duration, easing: Easing.out(Easing.cubic), useNativeDriver });
