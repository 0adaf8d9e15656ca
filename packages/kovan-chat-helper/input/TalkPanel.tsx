import { Box } from 'kovan-component/Box';
import { Breathing } from 'kovan-component/loops';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { Talk } from './Talk';

const styles = createStyle({
  place: { position: 'absolute', bottom: '100%', left: 0, right: 0, paddingBottom: 24 },
  panel: { width: 280, height: 224, borderRadius: 8, gap: 24 },
  line: { height: 42, borderRadius: 8, paddingHorizontal: 16 },
});

/** Floats over the messages while somebody is recorded. */
export const TalkPanel = observer(({ talk }: { talk: Talk }) =>
  talk.isOn ? (
    <Box centerH pointerEvents="none" style={styles.place}>
      <Box center color="black" style={styles.panel}>
        <Breathing>
          <Icons name="voice" size={100} />
        </Breathing>
        <Box center color={talk.isAbove ? 'danger' : undefined} style={styles.line}>
          <Text size={24} color="white" aria-live="polite">
            {talk.isAbove ? '松开手指, 取消发送' : '手指上滑, 取消发送'}
          </Text>
        </Box>
      </Box>
    </Box>
  ) : null,
);
