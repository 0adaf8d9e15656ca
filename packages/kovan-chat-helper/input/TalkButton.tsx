import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { View, type ViewProps, type ViewStyle } from 'react-native';
import type { VoiceRecorder } from './VoiceRecorder';

const styles = createStyle({
  button: { flex: 1, height: 88, justifyContent: 'center' },
  // In a browser, a long press would otherwise select the text or scroll.
  still: { userSelect: 'none', touchAction: 'none', cursor: 'pointer' } as ViewStyle,
});

/**
 * Records while it is held down. With a keyboard or screen reader, one press starts recording and the next
 * one sends.
 */
export const TalkButton = observer(({ recorder }: { recorder: VoiceRecorder }) => {
  useEffect(() => () => recorder.interrupt(), [recorder]);
  /**
   * The button's top edge on the page. It is stored when the touch begins: once the finger has left the
   * button, Android reports `locationY` relative to whatever is under the finger.
   */
  const topEdge = useRef(0);
  const toggleRecording = () => (recorder.isHeld ? recorder.release() : recorder.press());
  // On the web, a click from the keyboard has a `detail` of 0. Clicks by finger or mouse were already handled
  // as touches.
  const keyboardProps = {
    onClick: ({ detail }: MouseEvent) => detail === 0 && toggleRecording(),
  } as ViewProps;
  const text = recorder.isHeld ? '松开 结束' : '按住 说话';
  return (
    <View
      accessible
      role="button"
      aria-label={text}
      accessibilityActions={[{ name: 'activate' }]}
      onAccessibilityAction={toggleRecording}
      {...keyboardProps}
      // `locationY` is relative to the view that was touched, which must be the button and not its content.
      pointerEvents="box-only"
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={({ nativeEvent }) => {
        topEdge.current = nativeEvent.pageY - nativeEvent.locationY;
        recorder.press();
      }}
      onResponderMove={({ nativeEvent }) => {
        recorder.isAboveButton = nativeEvent.pageY < topEdge.current;
      }}
      onResponderRelease={() => recorder.release()}
      onResponderTerminate={() => recorder.interrupt()}
      style={[styles.button, styles.still]}
    >
      <Box center height={80} borderRadius={16} color={recorder.isHeld ? 'btnDisabled' : 'bg'}>
        <Text size={32} bold={500} color="black">
          {text}
        </Text>
      </Box>
    </View>
  );
});
