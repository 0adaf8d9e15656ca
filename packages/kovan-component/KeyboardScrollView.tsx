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
  const room = useRef(0);
  const height = useRef(0);
  const typedIn = useRef<Partial<TextInput>>(null);
  const keyboard = useKeyboardCover(() => scrollView.current?.getNativeScrollRef());

  const scrollToFocusedInput: KeyboardScroller['scrollToFocusedInput'] = (input, extraHeight = 0) => {
    room.current = extraHeight;
    typedIn.current = input;
    input.measureInWindow((_x, y, _width, height) => {
      // A bottom bar above the keyboard ends the view sooner.
      scrollView.current?.getNativeScrollRef()?.measureInWindow((_left, top, _across, down) => {
        const hidden = (y + height - Math.min(keyboard.top, top + down)) / screenScale;
        const above = (y - top) / screenScale;
        // What lies above the view comes down, but only as far as its lower end stays in sight.
        const by = Math.max(hidden + extraHeight, Math.min(0, above));
        // A small phone has no room to give: its upper end stays in sight too.
        const most = Math.max(hidden, above);
        if (by) scrollView.current?.scrollTo({ y: offset.current + Math.min(by, most) });
      });
    });
  };
  useImperativeHandle(ref, () => ({
    scrollToFocusedInput,
    scrollToTop: () => scrollView.current?.scrollTo({ y: 0 }),
    scrollToEnd: () => scrollView.current?.scrollToEnd(),
  }));

  // Only what was typed in here: another screen or a dialog may lie above.
  const keepInSight = () => {
    if (typedIn.current?.isFocused?.()) scrollToFocusedInput(typedIn.current as TextInput, room.current);
  };
  // An input gets the focus before the keyboard has come up; only now its place is known.
  useEffect(() => {
    if (Number.isFinite(keyboard.top)) keepInSight();
  }, [keyboard.top, keyboard.covers]);

  return (
    <ScrollView
      {...props}
      ref={scrollView}
      onLayout={({ nativeEvent: { layout } }) => {
        // A bottom bar that has risen covers nothing any more.
        keyboard.measure();
        // It gets lower when a browser's keyboard comes, or that bar; higher when they go, and one may look elsewhere.
        if (layout.height < height.current) keepInSight();
        height.current = layout.height;
      }}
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
