import { useImperativeHandle, useMemo, useRef } from 'react';
import { Animated, ScrollView, View, type ViewStyle } from 'react-native';
import type { TableScrollProps } from './table';

const row: ViewStyle = { flexDirection: 'row' };
const filling: ViewStyle = { flexGrow: 1 };

function followDown(onMove: TableScrollProps['onMove']) {
  const y = new Animated.Value(0);
  const translateY = y.interpolate({ inputRange: [0, 1], outputRange: [0, 1], extrapolateLeft: 'clamp' });
  const onScroll = Animated.event<{ contentOffset: { y: number } }>(
    [{ nativeEvent: { contentOffset: { y } } }],
    {
      useNativeDriver: true,
      listener: ({ nativeEvent }) => onMove({ y: nativeEvent.contentOffset.y }),
    },
  );
  return { onScroll, atTop: { zIndex: 1, transform: [{ translateY }] } };
}

/**
 * The side lies in the view that scrolls up and down, the head in the one that scrolls sideways, so both move with
 * their cells. What has to stay at the top is pushed down again by the phone's own drawing thread.
 */
export function TableScroll({ ref, label, onMove, onLayout, ...parts }: TableScrollProps) {
  const sideways = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => ({ scrollTo: (x) => sideways.current?.scrollTo({ x }) }));
  const { onScroll, atTop } = useMemo(() => followDown(onMove), [onMove]);
  return (
    <Animated.ScrollView
      aria-label={label}
      style={{ flex: 1 }}
      scrollEventThrottle={16}
      onScroll={onScroll}
      onLayout={onLayout}
    >
      <View style={row}>
        <View>
          <Animated.View style={atTop}>{parts.corner}</Animated.View>
          {parts.side}
        </View>
        <ScrollView
          ref={sideways}
          horizontal
          contentContainerStyle={filling}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => onMove({ x: nativeEvent.contentOffset.x })}
        >
          <View style={filling}>
            <Animated.View style={atTop}>{parts.head}</Animated.View>
            {parts.children}
          </View>
        </ScrollView>
      </View>
    </Animated.ScrollView>
  );
}
