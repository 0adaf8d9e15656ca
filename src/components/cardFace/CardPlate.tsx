import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

const styles = createStyle({
  head: { minHeight: 96, paddingHorizontal: 36, gap: 16 },
  name: { flex: 1, marginVertical: 12 },
  grow: { flexGrow: 1 },
});

/** A membership card's name, with small buttons beside it. */
export const CardHead = ({ name, children }: { name?: string; children?: ReactNode }) => (
  <Row centerV style={styles.head}>
    <Text bold size={32} color="black" numberOfLines={2} style={styles.name}>
      {name || '会员卡'}
    </Text>
    {children}
  </Row>
);

export interface CardPlateProps {
  name?: string;
  /** Small buttons beside the name. */
  actions?: ReactNode;
  face: ReactNode;
  /** Called when the front of the card is tapped. */
  onPress?: () => unknown;
  /** Content below the front of the card, such as its rules. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/**
 * A white panel with a membership card: its name, small buttons beside the name, and the front of the card
 * (`face`) below.
 */
export const CardPlate = ({ name, actions, face, onPress, children, style }: CardPlateProps) => (
  <Column
    role="group"
    aria-label={name || '会员卡'}
    color="white"
    borderRadius={16}
    overflow="hidden"
    style={style}
  >
    <CardHead name={name}>{actions}</CardHead>
    <Column onPress={onPress} style={styles.grow}>
      {face}
    </Column>
    {children}
  </Column>
);
