import { useImperativeHandle, useMemo, useRef } from 'react';
import { Animated, ScrollView, View, type ViewStyle } from 'react-native';
import type { TableScrollProps } from './table';

const row: ViewStyle = { flexDirection: 'row' };
const filling: ViewStyle = { flexGrow: 1 };

function createVerticalScroll(onMove: TableScrollProps['onMove']) {
  const y = new Animated.Value(0);
  const translateY = y.interpolate({ inputRange: [0, 1], outputRange: [0, 1], extrapolateLeft: 'clamp' });
  const onScroll = Animated.event<{ contentOffset: { y: number } }>(
    [{ nativeEvent: { contentOffset: { y } } }],
    {
      useNativeDriver: true,
      listener: ({ nativeEvent }) => onMove({ y: nativeEvent.contentOffset.y }),
    },
  );
  return { onScroll, stickyStyle: { zIndex: 1, transform: [{ translateY }] } };
}

/**
 * Scrolls a large table while its header and side column stay in view.
 *
 * On phones, the side column is inside the view that scrolls vertically, and the header inside the one that
 * scrolls horizontally, so both move with their cells. An animation on the native thread keeps the header and
 * the corner at the top.
 */
export function TableScroll({ ref, label, onMove, onLayout, ...parts }: TableScrollProps) {
  const horizontalScroll = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => ({ scrollTo: (x) => horizontalScroll.current?.scrollTo({ x }) }));
  const { onScroll, stickyStyle } = useMemo(() => createVerticalScroll(onMove), [onMove]);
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
          <Animated.View style={stickyStyle}>{parts.corner}</Animated.View>
          {parts.side}
        </View>
        <ScrollView
          ref={horizontalScroll}
          horizontal
          contentContainerStyle={filling}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => onMove({ x: nativeEvent.contentOffset.x })}
        >
          <View style={filling}>
            <Animated.View style={stickyStyle}>{parts.head}</Animated.View>
            {parts.children}
          </View>
        </ScrollView>
      </View>
    </Animated.ScrollView>
  );
}
