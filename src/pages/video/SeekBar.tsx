import { Box } from 'kovan-component/Box';
import { createStyle } from 'kovan-style/style';
import { useRef } from 'react';
import { type GestureResponderEvent, View, type ViewProps } from 'react-native';

const styles = createStyle({ bar: { flex: 1, height: 88, marginHorizontal: 16, justifyContent: 'center' } });

const between = (least: number, value: number, most: number) => Math.min(most, Math.max(least, value));

/** How far an arrow key or a reader's gesture goes. */
const step = 5;
const keys: Record<string, number> = { ArrowLeft: -step, ArrowRight: step };

interface SeekBarProps {
  seconds: number;
  /** Above 0. */
  duration: number;
  onSeek: (seconds: number) => void;
}

/** How much of a video is over; a finger goes to any other place in it. */
export function SeekBar({ seconds, duration, onSeek }: SeekBarProps) {
  const bar = useRef<View>(null);
  const follow = ({ nativeEvent: { pageX } }: GestureResponderEvent) =>
    bar.current?.measureInWindow((x, _, width) => onSeek(between(0, (pageX - x) / width, 1) * duration));
  const go = (by = 0) => by && onSeek(between(0, seconds + by, duration));
  // Only a browser has keys; the toolkit's types don't know them.
  const byKey = { tabIndex: 0, onKeyDown: ({ key }: KeyboardEvent) => go(keys[key]) } as ViewProps;
  return (
    <View
      ref={bar}
      accessible
      role="slider"
      aria-label="播放进度"
      aria-valuemin={0}
      aria-valuemax={Math.round(duration)}
      aria-valuenow={Math.round(seconds)}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => go(nativeEvent.actionName === 'increment' ? step : -step)}
      {...byKey}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={follow}
      onResponderMove={follow}
      style={styles.bar}
    >
      <Box height={8} borderRadius={4} color="white30" overflow="hidden" pointerEvents="none">
        <Box height={8} color="brand" width={`${between(0, (100 * seconds) / duration, 100)}%`} />
      </Box>
    </View>
  );
}
