import { Row } from 'kovan-component/layout';
import { usePalette } from 'kovan-component/palette';
import { TextButton, touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Checkbox } from 'kovan-component/toggles';
import { styles } from 'kovan-style/style';

interface AgreeRowProps {
  /** Text before the agreement's title. */
  lead: string;
  title: string;
  checked: boolean;
  /** Centres the row, for use in a dialog. */
  centerH?: boolean;
  onCheck: () => void;
  /** Opens the agreement. */
  onRead: () => unknown;
}

/** A checkbox to accept the agreement for a payment or an activity, with a link that opens the agreement. */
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
      <Text size={28} color={usePalette().text2} style={styles.ml12}>
        {lead}
      </Text>
    </Row>
    <TextButton onPress={onRead}>{`《${title}》`}</TextButton>
  </Row>
);
