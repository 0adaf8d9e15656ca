import { useIsFocused } from '@react-navigation/native';
import { lessMotion } from 'kovan-component/motion';
import { useNativeDriver } from 'kovan-component/nativeDriver';
import { Text, type TextProps } from 'kovan-component/text';
import { getSize } from 'kovan-style/style';
import { useEffect, useRef, useState } from 'react';
import { Animated, ScrollView } from 'react-native';

const pause = 1000;
const perCharacter = 250;
/** Between the end of the text and its next beginning. */
const gap = getSize(80);

/** A line of text. One that is longer than its place runs through it for as long as the screen shows. */
export function Ticker({ children, ...props }: Omit<TextProps, 'children'> & { children: string }) {
  const [length, setLength] = useState(0);
  const [room, setRoom] = useState(0);
  const place = useRef(new Animated.Value(0)).current;
  const isLonger = room > 0 && length > room;
  const isRunning = useIsFocused() && isLonger && !lessMotion();

  useEffect(() => {
    if (!isRunning) return;
    const duration = pause + perCharacter * children.length;
    const run = Animated.loop(
      Animated.timing(place, {
        toValue: -length - gap,
        duration,
        // A phone would heed a `delay` only before the first round.
        easing: (share) => Math.max(0, (share * duration - pause) / (duration - pause)),
        useNativeDriver,
      }),
    );
    run.start();
    return () => {
      run.stop();
      place.setValue(0);
    };
  }, [isRunning, length, children, place]);

  return (
    // A scroll view lets the text be as long as it is.
    <ScrollView
      horizontal
      scrollEnabled={false}
      showsHorizontalScrollIndicator={false}
      onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}
    >
      <Animated.View
        style={{ flexDirection: 'row', alignItems: 'center', gap, transform: [{ translateX: place }] }}
      >
        <Text
          {...props}
          numberOfLines={1}
          onLayout={({ nativeEvent }) => setLength(nativeEvent.layout.width)}
        >
          {children}
        </Text>
        {isLonger && (
          <Text {...props} numberOfLines={1} aria-hidden>
            {children}
          </Text>
        )}
      </Animated.View>
    </ScrollView>
  );
}
