import { screenScale } from 'kovan-style/units';
import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { ScrollView, type ScrollViewProps, type TextInput, View } from 'react-native';
import { useKeyboardCover } from './keyboardCover';
import type { KeyboardScroller } from './keyboardScroll';

interface KeyboardScrollViewProps extends ScrollViewProps {
  ref?: Ref<KeyboardScroller>;
}

/** A scroll view that keeps the focused input above the keyboard. */
export function KeyboardScrollView({ ref, children, ...props }: KeyboardScrollViewProps) {
  const scrollView = useRef<ScrollView>(null);
  const offset = useRef(0);
  const extraSpace = useRef(0);
  const height = useRef(0);
  const focusedInput = useRef<Partial<TextInput>>(null);
  const keyboard = useKeyboardCover(() => scrollView.current?.getNativeScrollRef());

  const scrollToFocusedInput: KeyboardScroller['scrollToFocusedInput'] = (input, extraHeight = 0) => {
    extraSpace.current = extraHeight;
    focusedInput.current = input;
    input.measureInWindow((_x, y, _width, height) => {
      // Measure this view too: if there is a bottom bar above the keyboard, the view ends where the bar
      // begins.
      scrollView.current?.getNativeScrollRef()?.measureInWindow((_left, top, _across, down) => {
        const hidden = (y + height - Math.min(keyboard.top, top + down)) / screenScale;
        const above = (y - top) / screenScale;
        // If the input is above the visible area, scroll up to it, but keep its lower edge visible.
        const distance = Math.max(hidden + extraHeight, Math.min(0, above));
        // Don't push the input's upper edge out of the view either: a small phone may not have enough space
        // for `extraHeight`.
        const maxDistance = Math.max(hidden, above);
        if (distance) scrollView.current?.scrollTo({ y: offset.current + Math.min(distance, maxDistance) });
      });
    });
  };
  useImperativeHandle(ref, () => ({
    scrollToFocusedInput,
    scrollToTop: () => scrollView.current?.scrollTo({ y: 0 }),
    scrollToEnd: () => scrollView.current?.scrollToEnd(),
  }));

  // Do nothing unless an input in this view still has the focus: another screen or a dialog may have opened
  // above it.
  const keepInputVisible = () => {
    if (focusedInput.current?.isFocused?.())
      scrollToFocusedInput(focusedInput.current as TextInput, extraSpace.current);
  };
  // Scroll again once the keyboard's position is known: the input gets the focus before the keyboard appears.
  useEffect(() => {
    if (Number.isFinite(keyboard.top)) keepInputVisible();
  }, [keyboard.top, keyboard.coveredHeight]);

  return (
    <ScrollView
      {...props}
      ref={scrollView}
      onLayout={({ nativeEvent: { layout } }) => {
        // Measure the keyboard again: once the bottom bar has moved up, the keyboard no longer covers this
        // view.
        keyboard.measure();
        // The view shrinks when a browser's keyboard or the bottom bar appears. When it grows again, it
        // doesn't scroll: the user may be looking at something else.
        if (layout.height < height.current) keepInputVisible();
        height.current = layout.height;
      }}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y;
      }}
    >
      {children}
      <View style={{ height: keyboard.coveredHeight }} />
    </ScrollView>
  );
}
