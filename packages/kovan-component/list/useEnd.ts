import { type RefObject, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** Points: a finger seldom stops exactly there. */
const near = 40;

interface Scroller {
  scrollToEnd(options: { animated: boolean }): unknown;
}

/**
 * For a list that opens at its end: it stays there while rows grow or the keyboard takes room, until somebody
 * scrolls back. `onLeave` hears whenever it is left or reached.
 */
export function useEnd(list: RefObject<Scroller | null>, onLeave?: (isAway: boolean) => void) {
  const place = useRef({ offset: 0, isAtEnd: true }).current;
  const stay = () => place.isAtEnd && list.current?.scrollToEnd({ animated: false });
  return {
    onLayout: stay,
    onContentSizeChange: stay,
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
      const isNear = contentOffset.y + layoutMeasurement.height > contentSize.height - near;
      const wasAtEnd = place.isAtEnd;
      // A list that has grown below is not at its end either, but nobody has left it.
      if (isNear) place.isAtEnd = true;
      else if (contentOffset.y < place.offset) place.isAtEnd = false;
      place.offset = contentOffset.y;
      if (wasAtEnd !== place.isAtEnd) onLeave?.(!place.isAtEnd);
    },
  };
}
