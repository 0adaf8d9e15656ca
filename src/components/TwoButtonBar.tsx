import { type ActionButtonProps, MainButton, OutlineButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';

interface TwoButtonBarProps extends Pick<ActionButtonProps, 'busy' | 'disabled' | 'onPress'> {
  /** What the buttons are about: how many people, after the words `lead`. */
  count?: number;
  lead: string;
  /** Of the main button. */
  text: string;
  /** The outlined button beside it. */
  other: { text: string; onPress: () => unknown };
}

const styles = createStyle({
  bar: { borderTopWidth: 2, gap: 16, paddingVertical: 16, paddingHorizontal: 32 },
});

/** The foot of a page that leads on in two ways with the people whom it shows. */
export const TwoButtonBar = ({ count, lead, text, other, ...main }: TwoButtonBarProps) => (
  <Box color="black" bcolor="lineDark" style={styles.bar}>
    <Text size={28} lineHeight={48} color="white">
      {lead}
      <Text bold size={36} color="brand">
        {count ?? '--'}
      </Text>
      人
    </Text>
    <Box row style={{ gap: styles.bar.gap }}>
      <OutlineButton flex disabled={main.busy} onPress={other.onPress}>
        {other.text}
      </OutlineButton>
      <MainButton flex={2} {...main}>
        {text}
      </MainButton>
    </Box>
  </Box>
);
