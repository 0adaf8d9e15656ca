import type { BoxProps } from 'kovan-component/Box';
import { useInk } from 'kovan-component/ground';
import { Column, Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import { toYuan } from 'kovan-util/money';
import type { ReactNode } from 'react';
import { Amount, Figure } from '@/components/Amount';

export const baseline = { alignItems: 'baseline' } as const;

/** A group of figures inside a dark card; the children stand at its right end. */
export const Heading = ({ text, note, children }: { text: string; note?: string; children?: ReactNode }) => (
  <Row centerV spread>
    <Row centerV height={56}>
      <SizedBox width={3} height={20} color="brand" />
      <Text size={28} color="text2Dark" style={styles.ml12}>
        {text}
        {note && <Text size={24}>{note}</Text>}
      </Text>
    </Row>
    {children}
  </Row>
);

/** A darker field of a card. */
export const Tile = (props: BoxProps & { onPress?: () => unknown }) => (
  <Column padding={24} borderRadius={16} color="black" {...props} />
);

interface SumProps {
  label: string;
  /** In fen. */
  money?: number;
  count?: number;
  width: number;
  /** Without the fen. */
  whole?: boolean;
}

/** What the units and the stroke of a sum take of its width, and what a digit does. */
const [units, digit] = [80, 16];

/** "订场订单  1234.56 元 | 12 单" under its label. */
export function Sum({ label, money, count, width, whole }: SumProps) {
  const roomBeside = (width - units) / digit - 0.8 * String(count ?? '').length;
  const length = String(toYuan(money)).length + (whole ? 0 : 2);
  // The count goes below a sum that would get too small to read beside it.
  const isStacked = length > 1.2 * roomBeside;
  const look = { size: 36, unit: '元', unitSize: 24, color: 'white', room: isStacked ? 9 : roomBeside };
  return (
    <Column width={width}>
      <Text size={24} lineHeight={40} color="text2Dark" numberOfLines={1}>
        {label}
      </Text>
      <Column row={!isStacked} height={isStacked ? 80 : 48} style={!isStacked && baseline}>
        {whole ? <Figure {...look} value={money && toYuan(money)} /> : <Amount {...look} fen={money} />}
        {count !== undefined && (
          <>
            {!isStacked && <SizedBox width={2} height={20} color="lineDark" style={styles.mlr8} />}
            <Figure value={count} size={28} unit="单" unitSize={24} color="text2Dark" />
          </>
        )}
      </Column>
    </Column>
  );
}

/** A card's title; a tap on it says what the card counts. */
export function Explained({ title, onPress }: { title: string; onPress: () => void }) {
  const ink = useInk();
  return (
    <Row centerV height={88} onPress={onPress} accessibilityLabel={`${title}，说明`} style={styles.plr24}>
      <Text size={32} bold color={ink.text} style={styles.mr8}>
        {title}
      </Text>
      <Icons name="help" size={32} color={ink.text2} />
    </Row>
  );
}
