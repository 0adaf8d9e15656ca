import { screenScale } from 'kovan-style/units';
import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { ScrollView, type ScrollViewProps, TextInput, View } from 'react-native';
import { noKeyboard, useKeyboardCover } from './keyboardCover';
import type { KeyboardScroller } from './keyboardScroll';

interface KeyboardScrollViewProps extends ScrollViewProps {
  ref?: Ref<KeyboardScroller>;
}

/** A scroll view that keeps the focused input above the keyboard. */
export function KeyboardScrollView({ ref, children, ...props }: KeyboardScrollViewProps) {
  const scrollView = useRef<ScrollView>(null);
  const offset = useRef(0);
  const room = useRef(0);
  const typedIn = useRef<Partial<TextInput>>(null);
  const keyboard = useKeyboardCover(() => scrollView.current?.getNativeScrollRef());

  const scrollToFocusedInput: KeyboardScroller['scrollToFocusedInput'] = (input, extraHeight = 0) => {
    room.current = extraHeight;
    typedIn.current = input;
    input.measureInWindow((_x, y, _width, height) => {
      // A bottom bar above the keyboard ends the view sooner.
      scrollView.current?.getNativeScrollRef()?.measureInWindow((_left, top, _across, down) => {
        const hidden = (y + height - Math.min(keyboard.top, top + down)) / screenScale + extraHeight;
        // What lies above the view comes down, but only as far as its lower end stays in sight.
        const by = Math.max(hidden, Math.min(0, (y - top) / screenScale));
        if (by) scrollView.current?.scrollTo({ y: offset.current + by });
      });
    });
  };
  useImperativeHandle(ref, () => ({
    scrollToFocusedInput,
    scrollToTop: () => scrollView.current?.scrollTo({ y: 0 }),
    scrollToEnd: () => scrollView.current?.scrollToEnd(),
  }));

  // An input gets the focus before the keyboard has come up; only now its place is known.
  const showFocused = () => {
    const input = keyboard !== noKeyboard && TextInput.State.currentlyFocusedInput();
    if (input) scrollToFocusedInput(input, room.current);
  };
  // The view gets lower when a browser's keyboard comes, or a bottom bar rises.
  const keepInSight = () => {
    if (typedIn.current?.isFocused?.()) scrollToFocusedInput(typedIn.current as TextInput, room.current);
  };
  useEffect(showFocused, [keyboard]);

  return (
    <ScrollView
      {...props}
      ref={scrollView}
      onLayout={keepInSight}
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
