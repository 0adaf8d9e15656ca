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
import { onTouchEnd } from '../onTouchEnd';
import { readableColor, usePalette } from '../palette';
import { Text } from '../text';
import { turningWheels } from './rest';
import { boxProps, entryProps, scrollsBeforeLayout, useKeysAndMouse, wheelProps } from './turning';

export interface WheelPickerProps {
  data: readonly string[];
  selectedItemPosition?: number;
  /** Called when the user has settled on an entry. */
  onItemSelected?: (entry: { position: number }) => void;
  /** The default size is 200 × 150 screen units. */
  style?: StyleProp<ViewStyle>;
  selectedItemTextColor?: Color;
  itemTextColor?: Color;
  itemTextFontFamily?: string;
  /** Font size in design units. */
  itemTextSize?: number;
  /** How many entries fit into the height. */
  visibleItemCount?: number;
  /** Shows lines above and below the selected entry. */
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

/** A wheel for selecting one of several entries by touch, mouse or keyboard. */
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
  const palette = usePalette();
  const box = StyleSheet.flatten([{ width: 200, height: 150 }, style]);
  const [height, setHeight] = useState(typeof box.height === 'number' ? box.height : 150);
  const entryHeight = height / visibleItemCount;
  const clampPosition = (position: number) => Math.max(0, Math.min(data.length - 1, position));

  const wheel = useRef<ScrollView>(null);
  const [shown, setShown] = useState(selectedItemPosition);
  /**
   * `parentPosition` is the position that the parent knows: where the wheel is, or where it is turning to.
   * `at` is the position of the entry that is currently in the middle. `isAutoScrolling` is true from when the
   * app turns the wheel until the user moves it: until then, the wheel always ends at `parentPosition`.
   */
  const scrollState = useRef({
    parentPosition: selectedItemPosition,
    at: selectedItemPosition,
    y: selectedItemPosition * entryHeight,
    isTouched: false,
    isAutoScrolling: false,
  }).current;
  const start = useRef({ x: 0, y: selectedItemPosition * entryHeight }).current;
  const settleTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const reportPosition = (position: number) => {
    if (position === scrollState.parentPosition) return;
    scrollState.parentPosition = position;
    onItemSelected?.({ position });
  };
  const choose = (position: number) => {
    scrollState.isAutoScrolling = true;
    wheel.current?.scrollTo({ y: position * entryHeight, animated: true });
    // Check the position later even if no scroll event comes: a busy browser may not start scrolling.
    settle();
    reportPosition(position);
  };
  const stop = () => {
    // If the app turned the wheel, finish at the app's target, even if a busy phone paused on the way or
    // overshot.
    const position = scrollState.isAutoScrolling ? scrollState.parentPosition : scrollState.at;
    // Align the wheel with the entry. This also stops a wheel that is still turning while the user touches
    // something else.
    if (Math.abs(scrollState.y - position * entryHeight) > 1)
      wheel.current?.scrollTo({ y: position * entryHeight, animated: false });
    reportPosition(position);
  };
  const newest = useRef({ choose, stop, data });
  newest.current = { choose, stop, data };
  /**
   * Text of the entry that was touched last, and the time of the touch. The tap selects the entry with this
   * text, because its position may have changed: the touch may stop another wheel, which can change this
   * wheel's entries before the tap is handled.
   */
  const lastTouch = useRef({ text: '', time: 0 });
  const rememberTouch = useCallback((text: string) => {
    lastTouch.current = { text, time: Date.now() };
  }, []);
  const press = useCallback((position: number) => {
    const { text, time } = lastTouch.current;
    const touchedPosition = Date.now() - time < 1000 ? newest.current.data.indexOf(text) : -1;
    newest.current.choose(touchedPosition < 0 ? position : touchedPosition);
  }, []);
  const turn = (by: number) => choose(clampPosition(scrollState.parentPosition + by));
  useKeysAndMouse(wheel, turn, () => {
    scrollState.isAutoScrolling = false;
  });

  const finishScrolling = useRef(() => {
    if (scrollState.isTouched) return;
    clearTimeout(settleTimer.current);
    turningWheels.delete(finishScrolling);
    newest.current.stop();
  }).current;
  const settle = useRef(() => {
    clearTimeout(settleTimer.current);
    turningWheels.add(finishScrolling);
    settleTimer.current = setTimeout(finishScrolling, 100);
  }).current;
  const touchHandler = (isTouched: boolean) => () => {
    scrollState.isTouched = isTouched;
    if (isTouched) scrollState.isAutoScrolling = false;
    settle();
  };
  const endTouch = useRef(touchHandler(false)).current;
  const trackScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    scrollState.y = nativeEvent.contentOffset.y;
    scrollState.at = clampPosition(Math.round(scrollState.y / entryHeight));
    setShown(scrollState.at);
    settle();
  };

  useLayoutEffect(() => {
    // Do nothing if the parent only repeats the position that the wheel is already turning to.
    if (scrollState.parentPosition === selectedItemPosition && scrollState.at !== selectedItemPosition)
      return;
    if (scrollsBeforeLayout && scrollState.parentPosition !== selectedItemPosition) {
      scrollState.isAutoScrolling = true;
      settle();
    }
    scrollState.parentPosition = selectedItemPosition;
    wheel.current?.scrollTo({ y: selectedItemPosition * entryHeight, animated: false });
  }, [selectedItemPosition, entryHeight, scrollState, settle]);
  useEffect(
    () => () => {
      clearTimeout(settleTimer.current);
      turningWheels.delete(finishScrolling);
    },
    [finishScrolling],
  );

  const control = { label: accessibilityLabel, turn, text: data[shown], count: data.length };
  const { style: snapping, ...access } = wheelProps(entryHeight, control);
  const line = { height: indicatorSize, backgroundColor: colorOf(indicatorColor) };
  return (
    <View
      {...boxProps(control)}
      style={box}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      <ScrollView
        ref={wheel}
        {...access}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        contentOffset={start}
        onScroll={trackScroll}
        onScrollBeginDrag={touchHandler(true)}
        onScrollEndDrag={endTouch}
        onTouchStart={(touch) => {
          touchHandler(true)();
          onTouchEnd(touch, endTouch);
        }}
        onTouchEnd={endTouch}
        onTouchCancel={endTouch}
        style={snapping}
        contentContainerStyle={{ paddingVertical: (height - entryHeight) / 2 }}
      >
        {data.map((text, position) => (
          <Entry
            key={position}
            position={position}
            text={text}
            height={entryHeight}
            color={readableColor(
              position === shown ? (selectedItemTextColor ?? palette.text) : itemTextColor,
              palette,
            )}
            size={itemTextSize}
            family={itemTextFontFamily}
            isSelected={position === shown}
            onTouch={rememberTouch}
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
