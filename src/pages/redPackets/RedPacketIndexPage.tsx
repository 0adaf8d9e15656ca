/*
 * Shows a column of buttons, each of which opens one of the red packet pages.
 */
import { OutlineButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { SafeView } from 'kovan-component/SafeView';
import { createStyle } from 'kovan-style/style';
import { type Entry, openEntry } from '@/components/entry';

/**
 * Each key is the button's text as well as its React key, and the buttons follow this order. 我的红包
 * is opened without a packet, so that page shows its notice.
 */
const entries: Record<string, Entry> = {
  创建红包: { to: 'CreateRedPacketPage' },
  我的红包: { to: 'MyRedPacketPage' },
  红包记录: { to: 'RecordRedPacketPage' },
};

const styles = createStyle({ buttons: { paddingTop: 100, paddingHorizontal: 32, gap: 32 } });

export default function RedPacketIndexPage() {
  return (
    <SafeView>
      <Box style={styles.buttons}>
        {Object.entries(entries).map(([text, entry]) => (
          <OutlineButton key={text} onPress={() => openEntry(entry)}>
            {text}
          </OutlineButton>
        ))}
      </Box>
    </SafeView>
  );
}
