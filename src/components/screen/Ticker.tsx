import { useIsFocused } from '@react-navigation/native';
import { prefersReducedMotion } from 'kovan-component/motion';
import { useNativeDriver } from 'kovan-component/nativeDriver';
import { Text, type TextProps } from 'kovan-component/text';
import { getSize } from 'kovan-style/style';
import { useEffect, useRef, useState } from 'react';
import { Animated, ScrollView } from 'react-native';

const pauseMs = 1000;
const msPerCharacter = 250;
/** Space between the end of the text and its repetition. */
const gap = getSize(80);

/**
 * A line of text. If it is wider than the available space, it scrolls endlessly while the screen is focused.
 */
export function Ticker({ children, ...props }: Omit<TextProps, 'children'> & { children: string }) {
  const [textWidth, setTextWidth] = useState(0);
  const [availableWidth, setAvailableWidth] = useState(0);
  const offset = useRef(new Animated.Value(0)).current;
  const isOverflowing = availableWidth > 0 && textWidth > availableWidth;
  const isScrolling = useIsFocused() && isOverflowing && !prefersReducedMotion();

  useEffect(() => {
    if (!isScrolling) return;
    const duration = pauseMs + msPerCharacter * children.length;
    const run = Animated.loop(
      Animated.timing(offset, {
        toValue: -textWidth - gap,
        duration,
        // The pause is part of the easing, because on a phone `delay` only applies to the first iteration.
        easing: (share) => Math.max(0, (share * duration - pauseMs) / (duration - pauseMs)),
        useNativeDriver,
      }),
    );
    run.start();
    return () => {
      run.stop();
      offset.setValue(0);
    };
  }, [isScrolling, textWidth, children, offset]);

  return (
    // A scroll view lets the text be wider than the available space.
    <ScrollView
      horizontal
      scrollEnabled={false}
      showsHorizontalScrollIndicator={false}
      onLayout={({ nativeEvent }) => setAvailableWidth(nativeEvent.layout.width)}
    >
      <Animated.View
        style={{ flexDirection: 'row', alignItems: 'center', gap, transform: [{ translateX: offset }] }}
      >
        <Text
          {...props}
          numberOfLines={1}
          onLayout={({ nativeEvent }) => setTextWidth(nativeEvent.layout.width)}
        >
          {children}
        </Text>
        {isOverflowing && (
          <Text {...props} numberOfLines={1} aria-hidden>
            {children}
          </Text>
        )}
      </Animated.View>
    </ScrollView>
  );
}
