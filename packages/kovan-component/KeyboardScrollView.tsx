import { screenHeight } from 'kovan-style/style';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard, ScrollView, type ScrollViewProps, TextInput, View } from 'react-native';
import type { KeyboardScroller } from './keyboardScroll';

const noKeyboard = { top: screenHeight, covers: 0 };

/** Where the keyboard begins, and how much of the scroll view it covers. */
function useKeyboard(scrollView: { current: ScrollView | null }) {
  const [keyboard, setKeyboard] = useState(noKeyboard);
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates: { screenY: top } }) => {
      // Where the system has made the window smaller, nothing is covered.
      scrollView.current?.getNativeScrollRef()?.measureInWindow((_x, y, _width, height) => {
        setKeyboard({ top, covers: Math.max(0, y + height - top) });
      });
    });
    const hidden = Keyboard.addListener('keyboardDidHide', () => setKeyboard(noKeyboard));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, [scrollView]);
  return keyboard;
}

interface KeyboardScrollViewProps extends ScrollViewProps {
  ref?: Ref<KeyboardScroller>;
}

/** A scroll view that keeps the focused input above the keyboard. */
export function KeyboardScrollView({ ref, children, ...props }: KeyboardScrollViewProps) {
  const scrollView = useRef<ScrollView>(null);
  const offset = useRef(0);
  const room = useRef(0);
  const keyboard = useKeyboard(scrollView);

  const scrollToFocusedInput: KeyboardScroller['scrollToFocusedInput'] = (input, extraHeight = 0) => {
    room.current = extraHeight;
    input.measureInWindow((_x, y, _width, height) => {
      const hidden = y + height + extraHeight - keyboard.top;
      if (hidden > 0) scrollView.current?.scrollTo({ y: offset.current + hidden });
    });
  };
  useImperativeHandle(ref, () => ({
    scrollToFocusedInput,
    scrollToEnd: () => scrollView.current?.scrollToEnd(),
  }));

  // An input gets the focus before the keyboard has come up; only now its place is known.
  useEffect(() => {
    const input = keyboard !== noKeyboard && TextInput.State.currentlyFocusedInput();
    if (input) scrollToFocusedInput(input, room.current);
  }, [keyboard]);

  return (
    <ScrollView
      {...props}
      ref={scrollView}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y;
      }}
    >
      {children}
      <View style={{ height: keyboard.covers }} />
    </ScrollView>
  );
}
