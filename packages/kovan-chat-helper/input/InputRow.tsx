import { ActionButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { keepInputFocus } from 'kovan-component/focus';
import { IconButton } from 'kovan-component/IconButton';
import { Text } from 'kovan-component/text';
import { device } from 'kovan-platform/device';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { Composer } from './Composer';
import { TalkButton } from './TalkButton';
import { TypedText } from './TypedText';
import type { VoiceRecorder } from './VoiceRecorder';

const styles = createStyle({
  row: { paddingVertical: 8, paddingHorizontal: 8, alignItems: 'flex-end' },
  send: { paddingHorizontal: 8 },
});

interface InputRowProps {
  composer: Composer;
  recorder: VoiceRecorder;
  isMuted?: boolean;
  onTyped?: (text: string, before: string) => void;
  onSend: () => void;
  onTalk: () => void;
}

export const InputRow = observer(
  ({ composer, recorder, isMuted, onTyped, onSend, onTalk }: InputRowProps) => {
    const { text, panel, isVoiceMode, isFocused } = composer;
    // No send button on iPhones, because their keyboard has a send key.
    const hasSendButton = device.os !== 'ios' && isFocused && text !== '';
    const shared = { size: 52, disabled: isMuted, color: isMuted ? 'hint' : 'text2' };
    return (
      <Box row style={styles.row}>
        {isVoiceMode ? (
          <IconButton {...shared} name="keyboard" accessibilityLabel="键盘" onPress={composer.focusInput} />
        ) : (
          <IconButton {...shared} name="chat_audio" accessibilityLabel="语音" onPress={onTalk} />
        )}
        {isMuted ? (
          <Box flex center height={88}>
            <Box center full color="btnDisabled" height={80} borderRadius={16}>
              <Text size={28} color="text2">
                已被球友屏蔽
              </Text>
            </Box>
          </Box>
        ) : isVoiceMode ? (
          <TalkButton recorder={recorder} />
        ) : (
          <TypedText composer={composer} onTyped={onTyped} onSend={onSend} />
        )}
        <IconButton
          {...shared}
          name={panel === 'emoji' ? 'keyboard' : 'chat_motion'}
          accessibilityLabel={panel === 'emoji' ? '键盘' : '表情'}
          onPress={() => composer.toggle('emoji')}
        />
        {hasSendButton ? (
          <ActionButton small {...keepInputFocus} style={styles.send} onPress={onSend}>
            发送
          </ActionButton>
        ) : (
          <IconButton
            {...keepInputFocus}
            {...shared}
            tabIndex={0}
            name="chat_action"
            accessibilityLabel="更多"
            aria-expanded={panel === 'actions'}
            onPress={composer.toggleActions}
          />
        )}
      </Box>
    );
  },
);
