import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, ScrollView, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { lessMotion } from './motion';
import { useNativeDriver } from './nativeDriver';
import { Text } from './text';

interface MarqueeText {
  label: string;
  value: string;
}

interface MarqueeProps {
  textList: MarqueeText[];
  /** Screen units a second. */
  speed: number;
  /** Screen units, as the height. */
  width: number;
  height: number;
  direction?: 'left' | 'right';
  reverse?: boolean;
  textStyle?: StyleProp<TextStyle>;
  bgContainerStyle?: StyleProp<ViewStyle>;
  onTextClick?: (text: MarqueeText) => void;
}

/** Texts that come in at one side, and leave at the other. After two rounds they rest at their beginning. */
export function MarqueeHorizontal(props: MarqueeProps) {
  const { textList, speed, width, height, direction = 'left', reverse = false, onTextClick } = props;
  const [length, setLength] = useState(0);
  const place = useRef(new Animated.Value(width)).current;
  const toLeft = (direction === 'left') !== reverse;

  useEffect(() => {
    if (!length) return;
    if (lessMotion()) return place.setValue(0);
    const [from, to] = toLeft ? [width, -length] : [-length, width];
    place.setValue(from);
    const move = (toValue: number, way: number) =>
      Animated.timing(place, {
        toValue,
        duration: (1000 * way) / speed,
        easing: Easing.linear,
        useNativeDriver,
      });
    const round = () => [move(to, width + length), move(from, 0)];
    const run = Animated.sequence([...round(), ...round(), move(0, Math.abs(from))]);
    run.start();
    return () => run.stop();
  }, [length, width, speed, toLeft, place]);

  return (
    // A scroll view lets the texts be as long as they are.
    <ScrollView
      horizontal
      scrollEnabled={false}
      showsHorizontalScrollIndicator={false}
      style={[{ width, height, flexGrow: 0 }, props.bgContainerStyle]}
      contentContainerStyle={{ alignItems: 'center' }}
      onContentSizeChange={setLength}
    >
      <Animated.View style={{ flexDirection: 'row', transform: [{ translateX: place }] }}>
        {textList.map((text, index) => (
          <Text
            key={index}
            numberOfLines={1}
            style={[{ marginRight: width / 2 }, props.textStyle]}
            onPress={onTextClick && (() => onTextClick(text))}
          >
            {text.value}
          </Text>
        ))}
      </Animated.View>
    </ScrollView>
  );
}
