import { ActionButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { LongList } from 'kovan-component/list/LongList';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { Emoji } from 'kovan-util/emoji';
import { emojiIfLoaded } from 'kovan-util/emojiLazy';
import { observer } from 'mobx-react-lite';
import type { Composer } from './Composer';

const emojisPerRow = 8;

/** The emoji are always loaded before this panel. */
const { emojis } = emojiIfLoaded()!;

const rows = Array.from({ length: Math.ceil(emojis.length / emojisPerRow) }, (_, row) =>
  emojis.slice(row * emojisPerRow, (row + 1) * emojisPerRow),
);

const styles = createStyle({
  cell: { width: `${100 / emojisPerRow}%`, height: 100 },
  foot: { paddingHorizontal: 16, borderTopWidth: 2 },
});

interface EmojiPanelProps {
  composer: Composer;
  onSend: () => void;
}

const SendButton = observer(({ composer, onSend }: EmojiPanelProps) => (
  <ActionButton small disabled={!composer.text} onPress={onSend}>
    发送
  </ActionButton>
));

/** A list of all emoji that a message can contain, with a send button. */
export default function EmojiPanel(props: EmojiPanelProps) {
  const renderItem = ({ item }: { item: Emoji[] }) => (
    <Box row>
      {item.map(({ name, code }) => (
        <Text
          key={name}
          center
          size={60}
          lineHeight={100}
          style={styles.cell}
          onPress={() => props.composer.insert(code)}
        >
          {code}
        </Text>
      ))}
    </Box>
  );
  return (
    <>
      <Box flex>
        <LongList
          drawDistance={100}
          data={rows}
          keyExtractor={([first]) => first!.name}
          renderItem={renderItem}
        />
      </Box>
      <Box right bcolor="underline" style={styles.foot}>
        <SendButton {...props} />
      </Box>
    </>
  );
}
