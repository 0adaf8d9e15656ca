import { Card, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { Price } from '@/components/Amount';

const styles = createStyle({
  card: { marginBottom: 16, paddingHorizontal: 32, paddingTop: 24, paddingBottom: 20 },
  title: { gap: 16, paddingBottom: 20 },
  lines: { paddingTop: 16 },
});

interface PurchaseCardProps {
  title: string;
  fen: number;
  lines: string[];
  onPress?: () => unknown;
}

/** A card in a list of the venue's purchases. */
export const PurchaseCard = ({ title, fen, lines, onPress }: PurchaseCardProps) => (
  <Card color="white" style={styles.card} onPress={onPress}>
    <Row centerV spread style={styles.title}>
      <Text bold size={32} lineHeight={46} color="black" style={styles.flex}>
        {title}
      </Text>
      <Price fen={fen} />
    </Row>
    <Column height={2} color="underline" />
    <Column style={styles.lines}>
      {lines.map((line) => (
        <Text key={line} size={28} lineHeight={48} color="text2">
          {line}
        </Text>
      ))}
    </Column>
  </Card>
);
