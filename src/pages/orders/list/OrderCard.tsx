import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { toYuanWithFen } from 'kovan-util/money';
import type { ReactNode } from 'react';
import { Figure } from '@/components/Amount';

const styles = createStyle({
  card: { marginHorizontal: 16, marginBottom: 24 },
  body: { paddingHorizontal: 28, paddingBottom: 24 },
  head: { height: 96, gap: 16, marginBottom: 14, borderBottomWidth: 2 },
  line: { gap: 24 },
});

interface OrderCardProps {
  head: ReactNode;
  onPress: () => unknown;
  /** Buttons at the bottom of the card. A tap on the rest of the card opens the order. */
  actions?: ReactNode;
  children: ReactNode;
}

/** White card for a booking or a card sale, with its title, details and amount. */
export const OrderCard = ({ head, onPress, actions, children }: OrderCardProps) => (
  <Box color="white" borderRadius={16} style={styles.card}>
    <Button style={styles.body} onPress={onPress}>
      <Box row centerV bbcolor="underline" style={styles.head}>
        {head}
      </Box>
      {children}
    </Button>
    {actions}
  </Box>
);

export const CardTitle = ({ color = 'black', children }: { color?: Color; children: string }) => (
  <Text bold size={30} lineHeight={38} color={color} numberOfLines={2} style={styles.flex}>
    {children}
  </Text>
);

export const CardLine = ({
  label,
  color = 'black',
  value,
}: {
  label: string;
  color?: Color;
  value?: string;
}) => (
  <Box row style={styles.line}>
    <Text size={28} lineHeight={42} color="text2">
      {label}
    </Text>
    <Text right size={28} lineHeight={42} color={color} style={styles.flex}>
      {value}
    </Text>
  </Box>
);

/** An amount with its label. Omit `fen` for a cancelled order, to show ¥0. */
export const CardSum = ({
  label,
  fen,
  color = 'brandText',
}: {
  label: string;
  fen?: number;
  color?: Color;
}) => (
  <Box row centerV spread style={styles.mt8}>
    <Text size={28} color="text2">
      {label}
    </Text>
    <Figure size={48} room={12} color={color} value={`¥${fen === undefined ? 0 : toYuanWithFen(fen)}`} />
  </Box>
);
