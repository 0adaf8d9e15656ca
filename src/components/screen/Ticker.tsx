import { lessMotion } from 'kovan-component/motion';
import { useNativeDriver } from 'kovan-component/nativeDriver';
import { Text, type TextProps } from 'kovan-component/text';
import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, ScrollView } from 'react-native';

const pause = 1000;
const perCharacter = 250;

/** A line of text that runs through its place twice and then rests at its beginning. */
export function Ticker({ children, ...props }: Omit<TextProps, 'children'> & { children: string }) {
  const [length, setLength] = useState(0);
  const place = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    if (!length || lessMotion()) return;
    const run = Animated.loop(
      Animated.timing(place, {
        toValue: -length,
        delay: pause,
        duration: perCharacter * children.length,
        easing: Easing.linear,
        useNativeDriver,
      }),
      { iterations: 2 },
    );
    place.setValue(0);
    run.start(() => place.setValue(0));
    return () => run.stop();
  }, [length, children, place]);

  const text = `${children}　　　`;
  return (
    // A scroll view lets the text be as long as it is.
    <ScrollView horizontal scrollEnabled={false} showsHorizontalScrollIndicator={false}>
      <Animated.View
        style={{ flexDirection: 'row', alignItems: 'center', transform: [{ translateX: place }] }}
      >
        <Text
          {...props}
          numberOfLines={1}
          onLayout={({ nativeEvent }) => setLength(nativeEvent.layout.width)}
        >
          {text}
        </Text>
        <Text {...props} numberOfLines={1} aria-hidden>
          {text}
        </Text>
      </Animated.View>
    </ScrollView>
  );
}
