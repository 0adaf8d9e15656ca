import { useInk } from 'kovan-component/ground';
import { Row } from 'kovan-component/layout';
import { TextButton, touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Checkbox } from 'kovan-component/toggles';
import { styles } from 'kovan-style/style';

interface AgreeRowProps {
  /** Stands before the agreement's title. */
  lead: string;
  title: string;
  checked: boolean;
  /** In a dialog. */
  centerH?: boolean;
  onCheck: () => void;
  /** Opens the agreement. */
  onRead: () => unknown;
}

/** The consent that a payment or an activity needs. */
export const AgreeRow = ({ lead, title, checked, centerH, onCheck, onRead }: AgreeRowProps) => (
  <Row centerV wrap centerH={centerH}>
    <Row
      centerV
      accessibilityRole="checkbox"
      aria-checked={checked}
      accessibilityLabel={`${lead}《${title}》`}
      style={touch}
      onPress={onCheck}
    >
      <Checkbox enable={checked} />
      <Text size={28} color={useInk().text2} style={styles.ml12}>
        {lead}
      </Text>
    </Row>
    <TextButton onPress={onRead}>{`《${title}》`}</TextButton>
  </Row>
);
