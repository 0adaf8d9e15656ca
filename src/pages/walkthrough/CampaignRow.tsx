import { Center, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';

const styles = createStyle({
  row: { paddingLeft: 32, paddingRight: 24, alignSelf: 'stretch' },
  pill: { height: 64, borderRadius: 32, paddingHorizontal: 24, borderWidth: 2 },
});

interface CampaignRowProps {
  label: string;
  button: string;
  /** Draws the row as a white card, for a dark background. */
  isCard?: boolean;
  onPress: () => unknown;
}

/**
 * A row with a button to continue one of the two waves in which membership cards are sold: importing players,
 * or sharing the sales link.
 */
export const CampaignRow = ({ label, button, isCard, onPress }: CampaignRowProps) => (
  <Row
    spread
    centerV
    height={isCard ? 140 : 96}
    borderRadius={16}
    color={isCard ? 'white' : 'chosen'}
    style={styles.row}
    onPress={onPress}
  >
    <Text bold={isCard} size={isCard ? 32 : 28} color="black">
      {label}
      {isCard && <Text underline>专项运营</Text>}
    </Text>
    <Center color={isCard ? 'brand' : undefined} bcolor={isCard ? 'brand' : 'brandText'} style={styles.pill}>
      <Text bold={500} size={28} color={isCard ? 'black' : 'brandText'}>
        {button}
      </Text>
    </Center>
  </Row>
);
