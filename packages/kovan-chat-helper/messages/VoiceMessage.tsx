import { Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { IconAnimate } from 'kovan-icon/IconAnimate';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { MessageRowProps } from '../types';
import { voicePlayer } from './voicePlayer';

const styles = createStyle({ body: { minWidth: 160, height: 88, paddingHorizontal: 24, gap: 12 } });

const frames: GlyphName[] = ['mic_1', 'mic_2', 'mic_3'];

/** Returns a width that grows with the length of the recording, up to a maximum. */
const widthOf = (seconds: number) => Math.min(520, 80 + 40 * seconds);

/**
 * The content of a voice message's bubble, including its padding. A tap plays the message; another tap stops
 * it.
 */
export const VoiceMessage = observer(({ message, isRight }: MessageRowProps) => {
  const isPlaying = voicePlayer.playing === message.localId;
  const length = voicePlayer.lengthOf(message);
  const left = isPlaying ? Math.max(0, length - voicePlayer.seconds) : length;
  const icon = { size: 40, color: 'black', style: isRight && { transform: [{ scaleX: -1 }] } };
  return (
    <Button
      row
      centerV
      width={widthOf(length)}
      accessibilityLabel={isPlaying ? '停止播放' : `播放语音，${length}秒`}
      style={[styles.body, isRight && { flexDirection: 'row-reverse' }]}
      onPress={() => voicePlayer.toggle(message)}
    >
      {isPlaying ? <IconAnimate {...icon} names={frames} rate={300} /> : <Icons {...icon} name="mic_3" />}
      {length > 0 && (
        <Text size={32} color="black">
          {left}″
        </Text>
      )}
    </Button>
  );
});
