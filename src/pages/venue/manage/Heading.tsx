import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import { type Entry, openEntry } from '@/components/entry';

export const Title = ({ text }: { text: string }) => (
  <Text bold size={32} color="white">
    {text}
  </Text>
);

interface HeadingProps {
  title: string;
  /** Second line, below the title. */
  note?: string;
  value?: string;
  entry: Entry;
  /** Whether to grey out `value`, because the section can't be tapped at the moment. */
  isLocked?: boolean;
}

/** The heading of a section. A tap opens the page for editing the section. */
export const Heading = ({ title, note, value = '修改', entry, isLocked }: HeadingProps) => (
  <Row centerV height={note ? 120 : 96} style={styles.plr48} onPress={() => openEntry(entry)}>
    <Column flex>
      <Title text={title} />
      {note ? (
        <Text size={26} color="text2Dark" style={styles.mt4}>
          {note}
        </Text>
      ) : null}
    </Column>
    <Text size={28} color={isLocked ? 'text2Dark' : 'brand'} style={styles.mr8}>
      {value}
    </Text>
    <Icons name="arrow_right" size={28} color="text2Dark" />
  </Row>
);
