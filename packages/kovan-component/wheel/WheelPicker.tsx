import { type Color, colorOf } from 'kovan-style/colors';
import { memo, useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { readable, useInk } from '../ground';
import { Text } from '../text';
import { hearEnd } from '../touchEnd';
import { turning } from './rest';
import { entryProps, scrollsEarly, useKeysAndMouse, wheelProps } from './turning';

export interface WheelPickerProps {
  data: readonly string[];
  selectedItemPosition?: number;
  /** The user settled on an entry. */
  onItemSelected?: (entry: { position: number }) => void;
  /** 200 × 150 screen units unless it says otherwise. */
  style?: StyleProp<ViewStyle>;
  selectedItemTextColor?: Color;
  itemTextColor?: Color;
  itemTextFontFamily?: string;
  /** In design units. */
  itemTextSize?: number;
  /** How many entries fit into the height. */
  visibleItemCount?: number;
  /** Lines above and below the selected entry. */
  renderIndicator?: boolean;
  indicatorColor?: Color;
  indicatorSize?: number;
  /** Names the wheel for screen readers. */
  accessibilityLabel?: string;
}

interface EntryProps {
  position: number;
  text: string;
  height: number;
  color: Color;
  size: number;
  family?: string;
  isSelected: boolean;
  onTouch: (text: string) => void;
  onPress: (position: number) => void;
}

const Entry = memo((props: EntryProps) => {
  const { position, text, height, color, size, family, isSelected, onTouch, onPress } = props;
  const { style, ...access } = entryProps(isSelected);
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      {...access}
      onTouchStart={() => onTouch(text)}
      onPress={() => onPress(position)}
      style={[{ height, justifyContent: 'center', alignItems: 'center' }, style]}
    >
      <Text
        size={isSelected ? size + 6 : size}
        bold={isSelected}
        color={color}
        family={family}
        numberOfLines={1}
      >
        {text}
      </Text>
    </Pressable>
  );
});

/** A wheel to choose one of a few texts: with a finger, a mouse or the keys. */
export function WheelPicker({
  data,
  selectedItemPosition = 0,
  onItemSelected,
  style,
  selectedItemTextColor,
  itemTextColor = 'text2',
  itemTextFontFamily,
  itemTextSize = 32,
  visibleItemCount = 5,
  renderIndicator = false,
  indicatorColor = '#dddddd',
  indicatorSize = 1,
  accessibilityLabel = '请选择',
}: WheelPickerProps) {
  const ink = useInk();
  const box = StyleSheet.flatten([{ width: 200, height: 150 }, style]);
  const [height, setHeight] = useState(typeof box.height === 'number' ? box.height : 150);
  const entryHeight = height / visibleItemCount;
  const within = (position: number) => Math.max(0, Math.min(data.length - 1, position));

  const wheel = useRef<ScrollView>(null);
  const [shown, setShown] = useState(selectedItemPosition);
  /**
   * `told` is what the owner knows, and where the wheel is or goes to; `at` is what it passes just now. Once it was
   * `isSent` somewhere, only a hand turns it away from there.
   */
  const place = useRef({
    told: selectedItemPosition,
    at: selectedItemPosition,
    y: selectedItemPosition * entryHeight,
    isHeld: false,
    isSent: false,
  }).current;
  const start = useRef({ x: 0, y: selectedItemPosition * entryHeight }).current;
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);

  const tell = (position: number) => {
    if (position === place.told) return;
    place.told = position;
    onItemSelected?.({ position });
  };
  const choose = (position: number) => {
    place.isSent = true;
    wheel.current?.scrollTo({ y: position * entryHeight, animated: true });
    // A busy browser may never set out.
    settle();
    tell(position);
  };
  const stop = () => {
    // A busy phone pauses on the way, or slides past: that is no choice, and the wheel goes to where it was sent.
    const position = place.isSent ? place.told : place.at;
    // Also where it still turns when something else is touched.
    if (Math.abs(place.y - position * entryHeight) > 1)
      wheel.current?.scrollTo({ y: position * entryHeight, animated: false });
    tell(position);
  };
  const newest = useRef({ choose, stop, data });
  newest.current = { choose, stop, data };
  /** The touch may bring another wheel to rest, and that one other entries under the finger. */
  const touched = useRef({ text: '', time: 0 });
  const touch = useCallback((text: string) => {
    touched.current = { text, time: Date.now() };
  }, []);
  const press = useCallback((position: number) => {
    const { text, time } = touched.current;
    const meant = Date.now() - time < 1000 ? newest.current.data.indexOf(text) : -1;
    newest.current.choose(meant < 0 ? position : meant);
  }, []);
  const turn = (by: number) => choose(within(place.told + by));
  useKeysAndMouse(wheel, turn, () => {
    place.isSent = false;
  });

  const comeToRest = useRef(() => {
    if (place.isHeld) return;
    clearTimeout(rest.current);
    turning.delete(comeToRest);
    newest.current.stop();
  }).current;
  const settle = useRef(() => {
    clearTimeout(rest.current);
    turning.add(comeToRest);
    rest.current = setTimeout(comeToRest, 100);
  }).current;
  const hold = (isHeld: boolean) => () => {
    place.isHeld = isHeld;
    if (isHeld) place.isSent = false;
    settle();
  };
  const letGo = useRef(hold(false)).current;
  const pass = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    place.y = nativeEvent.contentOffset.y;
    place.at = within(Math.round(place.y / entryHeight));
    setShown(place.at);
    settle();
  };

  useLayoutEffect(() => {
    // What the owner only repeats is where the wheel is going already.
    if (place.told === selectedItemPosition && place.at !== selectedItemPosition) return;
    if (scrollsEarly && place.told !== selectedItemPosition) {
      place.isSent = true;
      settle();
    }
    place.told = selectedItemPosition;
    wheel.current?.scrollTo({ y: selectedItemPosition * entryHeight, animated: false });
  }, [selectedItemPosition, entryHeight, place, settle]);
  useEffect(
    () => () => {
      clearTimeout(rest.current);
      turning.delete(comeToRest);
    },
    [comeToRest],
  );

  const { style: snapping, ...access } = wheelProps(entryHeight, {
    turn,
    text: data[shown],
    count: data.length,
  });
  const line = { height: indicatorSize, backgroundColor: colorOf(indicatorColor) };
  return (
    <View style={box} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      <ScrollView
        ref={wheel}
        {...access}
        accessibilityLabel={accessibilityLabel}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        contentOffset={start}
        onScroll={pass}
        onScrollBeginDrag={hold(true)}
        onScrollEndDrag={letGo}
        onTouchStart={(touch) => {
          hold(true)();
          hearEnd(touch, letGo);
        }}
        onTouchEnd={letGo}
        onTouchCancel={letGo}
        style={snapping}
        contentContainerStyle={{ paddingVertical: (height - entryHeight) / 2 }}
      >
        {data.map((text, position) => (
          <Entry
            key={position}
            position={position}
            text={text}
            height={entryHeight}
            color={readable(position === shown ? (selectedItemTextColor ?? ink.text) : itemTextColor, ink)}
            size={itemTextSize}
            family={itemTextFontFamily}
            isSelected={position === shown}
            onTouch={touch}
            onPress={press}
          />
        ))}
      </ScrollView>
      {renderIndicator && (
        <View
          pointerEvents="none"
          style={[
            StyleSheet.absoluteFill,
            { top: (height - entryHeight) / 2, height: entryHeight, justifyContent: 'space-between' },
          ]}
        >
          <View style={line} />
          <View style={line} />
        </View>
      )}
    </View>
  );
}
