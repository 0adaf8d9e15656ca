import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, ScrollView, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { prefersReducedMotion } from './motion';
import { useNativeDriver } from './nativeDriver';
import { Text } from './text';

interface MarqueeText {
  label: string;
  value: string;
}

interface MarqueeProps {
  textList: MarqueeText[];
  /** In screen units per second. */
  speed: number;
  /** In screen units, like the height. */
  width: number;
  height: number;
  direction?: 'left' | 'right';
  reverse?: boolean;
  textStyle?: StyleProp<TextStyle>;
  bgContainerStyle?: StyleProp<ViewStyle>;
  onTextClick?: (text: MarqueeText) => void;
}

/**
 * Text that scrolls in on one side and out on the other. After two rounds, it stops with its beginning in
 * view.
 */
export function MarqueeHorizontal(props: MarqueeProps) {
  const { textList, speed, width, height, direction = 'left', reverse = false, onTextClick } = props;
  const [length, setLength] = useState(0);
  const offset = useRef(new Animated.Value(width)).current;
  const toLeft = (direction === 'left') !== reverse;

  useEffect(() => {
    if (!length) return;
    if (prefersReducedMotion()) return offset.setValue(0);
    const [from, to] = toLeft ? [width, -length] : [-length, width];
    offset.setValue(from);
    const move = (toValue: number, distance: number) =>
      Animated.timing(offset, {
        toValue,
        duration: (1000 * distance) / speed,
        easing: Easing.linear,
        useNativeDriver,
      });
    const round = () => [move(to, width + length), move(from, 0)];
    const run = Animated.sequence([...round(), ...round(), move(0, Math.abs(from))]);
    run.start();
    return () => run.stop();
  }, [length, width, speed, toLeft, offset]);

  return (
    // A scroll view lets the text be wider than its container.
    <ScrollView
      horizontal
      scrollEnabled={false}
      showsHorizontalScrollIndicator={false}
      style={[{ width, height, flexGrow: 0 }, props.bgContainerStyle]}
      contentContainerStyle={{ alignItems: 'center' }}
      onContentSizeChange={setLength}
    >
      <Animated.View style={{ flexDirection: 'row', transform: [{ translateX: offset }] }}>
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
