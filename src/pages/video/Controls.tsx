import { Box } from 'kovan-component/Box';
import { IconButton } from 'kovan-component/IconButton';
import { Text } from 'kovan-component/text';
import { orientation } from 'kovan-platform/orientation';
import { createStyle } from 'kovan-style/style';
import { getCountDown } from 'kovan-util/number';
import { SeekBar } from './SeekBar';

const styles = createStyle({
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0, paddingHorizontal: 8 },
  time: { minWidth: 80 },
});

const Time = ({ seconds }: { seconds: number }) => (
  <Text center size={28} color="white" style={styles.time}>
    {getCountDown(seconds)}
  </Text>
);

interface ControlsProps {
  isPlaying: boolean;
  isLandscape: boolean;
  seconds: number;
  /** In seconds; 0 if unknown. */
  duration: number;
  onPlay: () => void;
  onSeek: (seconds: number) => void;
}

export const Controls = ({ isPlaying, isLandscape, seconds, duration, onPlay, onSeek }: ControlsProps) => (
  <Box row centerV color="black80" style={styles.bar}>
    <IconButton
      name={isPlaying ? 'pause' : 'play'}
      size={52}
      color="white"
      accessibilityLabel={isPlaying ? '暂停' : '播放'}
      onPress={onPlay}
    />
    <Time seconds={seconds} />
    {duration > 0 ? <SeekBar seconds={seconds} duration={duration} onSeek={onSeek} /> : <Box flex />}
    {duration > 0 && <Time seconds={duration} />}
    <IconButton
      name="full_screen"
      size={44}
      color="white"
      accessibilityLabel={isLandscape ? '退出全屏' : '全屏'}
      onPress={() => orientation.turn(!isLandscape)}
    />
  </Box>
);
