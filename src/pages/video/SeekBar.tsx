import { Box } from 'kovan-component/Box';
import { createStyle } from 'kovan-style/style';
import { useRef } from 'react';
import { type GestureResponderEvent, View, type ViewProps } from 'react-native';

const styles = createStyle({ bar: { flex: 1, height: 88, marginHorizontal: 16, justifyContent: 'center' } });

const between = (least: number, value: number, most: number) => Math.min(most, Math.max(least, value));

/** Number of seconds by which an arrow key or a screen reader gesture moves the position. */
const step = 5;
const keys: Record<string, number> = { ArrowLeft: -step, ArrowRight: step };

interface SeekBarProps {
  seconds: number;
  /** In seconds; must be above 0. */
  duration: number;
  onSeek: (seconds: number) => void;
}

/** The progress bar of a video. Tapping or dragging it changes the position. */
export function SeekBar({ seconds, duration, onSeek }: SeekBarProps) {
  const bar = useRef<View>(null);
  const seekToTouch = ({ nativeEvent: { pageX } }: GestureResponderEvent) =>
    bar.current?.measureInWindow((x, _, width) => onSeek(between(0, (pageX - x) / width, 1) * duration));
  const go = (by = 0) => by && onSeek(between(0, seconds + by, duration));
  // Needs the cast because React Native's types don't know key events, which only browsers have.
  const keyboardProps = { tabIndex: 0, onKeyDown: ({ key }: KeyboardEvent) => go(keys[key]) } as ViewProps;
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
      {...keyboardProps}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={seekToTouch}
      onResponderMove={seekToTouch}
      style={styles.bar}
    >
      <Box height={8} borderRadius={4} color="white30" overflow="hidden" pointerEvents="none">
        <Box height={8} color="brand" width={`${between(0, (100 * seconds) / duration, 100)}%`} />
      </Box>
    </View>
  );
}
