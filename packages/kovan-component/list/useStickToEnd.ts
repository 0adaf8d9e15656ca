import { type RefObject, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * Maximum distance from the end, in screen units, at which the list is still treated as scrolled to its end:
 * a finger rarely stops exactly there.
 */
const endThreshold = 40;

interface Scroller {
  scrollToEnd(options: { animated: boolean }): unknown;
}

/**
 * Returns props for a list that opens at its end. They keep it there while rows grow or the keyboard takes up
 * space, until the user scrolls up. `onAwayChange` is called when the user leaves or reaches the end.
 */
export function useStickToEnd(list: RefObject<Scroller | null>, onAwayChange?: (isAway: boolean) => void) {
  const position = useRef({ offset: 0, isAtEnd: true }).current;
  const stickToEnd = () => position.isAtEnd && list.current?.scrollToEnd({ animated: false });
  return {
    onLayout: stickToEnd,
    onContentSizeChange: stickToEnd,
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
      const isNear = contentOffset.y + layoutMeasurement.height > contentSize.height - endThreshold;
      const wasAtEnd = position.isAtEnd;
      // Being far from the end isn't enough, because new rows increase that distance too: the user has left
      // the end only after scrolling up.
      if (isNear) position.isAtEnd = true;
      else if (contentOffset.y < position.offset) position.isAtEnd = false;
      position.offset = contentOffset.y;
      if (wasAtEnd !== position.isAtEnd) onAwayChange?.(!position.isAtEnd);
    },
  };
}
