import { balanced } from 'kovan-component/DialogCard';
import { Row } from 'kovan-component/layout';
import { touch } from 'kovan-component/TextButton';
import { Text } from 'kovan-component/text';
import { Checkbox } from 'kovan-component/toggles';
import type { Color } from 'kovan-style/colors';
import { styles } from 'kovan-style/style';

interface ConsentRowProps {
  text: string;
  color?: Color;
  checked: boolean;
  onPress?: () => void;
}

/** A checkbox for confirming that the manager has read or done something. */
export const ConsentRow = ({ text, color = 'black', checked, onPress }: ConsentRowProps) => (
  <Row
    centerV
    style={[touch, styles.plr32, styles.ptb24]}
    onPress={onPress}
    accessibilityRole="checkbox"
    aria-checked={checked}
  >
    <Checkbox enable={checked} />
    <Text size={28} lineHeight={42} color={color} style={[styles.flex, styles.ml16, balanced]}>
      {text}
    </Text>
  </Row>
);
