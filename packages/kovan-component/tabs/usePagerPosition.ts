import { useRef } from 'react';
import { Animated } from 'react-native';

/** Tracks the scroll position of a `Pager`: pass `onMove` to the pager, and `scrollValue` to its tabs. */
export function usePagerPosition(first = 0) {
  const scrollValue = useRef(new Animated.Value(first)).current;
  return { scrollValue, onMove: (position: number) => scrollValue.setValue(position) };
}
