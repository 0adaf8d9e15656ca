import { Center, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { type Entry, openEntry } from '@/components/entry';
import { Arrow } from '@/components/list/Arrow';

interface MarketingEntryRowProps {
  title: string;
  entry: Entry;
  isNew?: boolean;
  /** Called instead of opening the entry directly. */
  onPress?: (entry: Entry) => void;
}

/** A link to one of the manager's marketing tools. Two fit side by side. */
export const MarketingEntryRow = ({ title, entry, isNew, onPress = openEntry }: MarketingEntryRowProps) => (
  <Row
    centerV
    width={315}
    height={92}
    borderRadius={16}
    color="bg"
    style={[styles.pl24, styles.pr16]}
    onPress={() => onPress(entry)}
  >
    <Text size={28} color="btnText">
      {title}
    </Text>
    {isNew && (
      <Center height={34} borderRadius={8} color="dangerSoft" style={[styles.ml12, styles.plr8]}>
        <Text bold size={24} color="danger">
          NEW
        </Text>
      </Center>
    )}
    <Column flex />
    <Arrow />
  </Row>
);
