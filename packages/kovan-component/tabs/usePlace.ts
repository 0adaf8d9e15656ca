import { useRef } from 'react';
import { Animated } from 'react-native';

/** Where a `Pager` stands, also between two pages: it tells it by `onMove`, and its tabs follow `scrollValue`. */
export function usePlace(first = 0) {
  const scrollValue = useRef(new Animated.Value(first)).current;
  return { scrollValue, onMove: (place: number) => scrollValue.setValue(place) };
}
