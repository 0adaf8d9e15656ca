import type { ButtonProps } from 'kovan-component/Box';
import { Column, Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import { toYuan, toYuanWithFen } from 'kovan-util/money';

const styles = createStyle({
  /** Larger for the finger than for the eye. */
  explained: {
    padding: 24,
    paddingRight: 40,
    marginTop: getSize(-24),
    marginBottom: getSize(-24),
    marginLeft: getSize(-24),
  },
});

export const figures = 'DINCondensed-Bold';

/** A group of figures inside a card. */
export const Heading = ({ text, note }: { text: string; note?: string }) => (
  <Row centerV height={36}>
    <SizedBox width={3} height={20} color="brand" />
    <Text size={24} color="rgba(255, 255, 255, 0.6)" style={styles.ml12}>
      {text}
      {note && (
        <Text size={20} color="rgba(255, 255, 255, 0.6)">
          {note}
        </Text>
      )}
    </Text>
  </Row>
);

/** A darker field of a card, which leads to the orders behind its figures. */
export const Tile = (props: ButtonProps) => (
  <Column padding={24} borderRadius={16} color="rgba(0, 0, 0, 0.2)" {...props} />
);

interface SumProps {
  label: string;
  /** In fen. */
  money?: number;
  count?: number;
  /** Without the fen. */
  whole?: boolean;
}

/** So many digits have room in a sum; more are drawn smaller. */
const room = 11;

/** "订场订单  1234.56 元 | 12 单" on two lines. */
export function Sum({ label, money, count, whole }: SumProps) {
  const amount = String(whole ? toYuan(money) : toYuanWithFen(money));
  const number = String(count || 0);
  const scale = Math.min(1, room / (amount.length + number.length));
  return (
    <Column>
      <Text size={20} color="rgba(255, 255, 255, 0.4)">
        {label}
      </Text>
      <Text size={20} color="white50" numberOfLines={1} style={styles.mt8}>
        <Text size={32 * scale} color="white50" family={figures}>
          {amount}
        </Text>
        {' 元 | '}
        <Text size={24 * scale} color="white50" family={figures}>
          {number}
        </Text>
        单
      </Text>
    </Column>
  );
}

interface ExplainedProps {
  title: string;
  size: number;
  color: Color;
  iconColor: Color;
  onPress: () => void;
}

/** A card's title; a tap on it or around it says what the card counts. */
export const Explained = ({ title, size, color, iconColor, onPress }: ExplainedProps) => (
  <Row centerV onPress={onPress} accessibilityLabel={`${title}，说明`} style={styles.explained}>
    <Text size={size} bold={500} color={color} style={styles.mr8}>
      {title}
    </Text>
    <Icons name="help" size={26} color={iconColor} />
  </Row>
);
