import { Box } from 'kovan-component/Box';
import { PulsingView } from 'kovan-component/loops';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { VoiceRecorder } from './VoiceRecorder';

const styles = createStyle({
  place: { position: 'absolute', bottom: '100%', left: 0, right: 0, paddingBottom: 24 },
  panel: { width: 280, height: 224, borderRadius: 8, gap: 24 },
  line: { height: 42, borderRadius: 8, paddingHorizontal: 16 },
});

/** Floats over the messages during a recording and shows how to cancel it. */
export const TalkPanel = observer(({ recorder }: { recorder: VoiceRecorder }) =>
  recorder.isRecording ? (
    <Box centerH pointerEvents="none" style={styles.place}>
      <Box center color="black" style={styles.panel}>
        <PulsingView>
          <Icons name="voice" size={100} />
        </PulsingView>
        <Box center color={recorder.isAboveButton ? 'danger' : undefined} style={styles.line}>
          <Text size={24} color="white" aria-live="polite">
            {recorder.isAboveButton ? '松开手指, 取消发送' : '手指上滑, 取消发送'}
          </Text>
        </Box>
      </Box>
    </Box>
  ) : null,
);
