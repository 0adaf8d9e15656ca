import { Column, Row } from 'kovan-component/layout';
import { readableColor, usePalette } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import type { SettlementStatementItem as Line } from '@/stores/finance/types';

const styles = createStyle({
  head: { minHeight: 88, paddingVertical: 12, gap: 8 },
  row: { minHeight: 96, paddingVertical: 12, gap: 8 },
  arrow: { width: 28 },
  turned: { transform: [{ rotate: '180deg' }] },
});

export const amountWithoutUnit = ({ value }: { value?: unknown }) => String(value ?? '').replace('元', '');

export const amountWithUnit = (line: Line) => `${amountWithoutUnit(line)}元`;

export const Note = ({ text, color = 'danger' }: { text?: string; color?: Color }) =>
  text ? (
    <Text size={24} lineHeight={36} color={color}>
      {text}
    </Text>
  ) : null;

interface TopRowProps {
  line: Line;
  color: Color;
  remarkSize?: number;
  onPress?: () => unknown;
}

/** A top-level line of a statement. */
export const TopRow = ({ line, color, remarkSize = 32, onPress }: TopRowProps) => (
  <Row centerV style={styles.head} onPress={onPress}>
    <Text bold size={32} lineHeight={44} color="black" style={styles.flex}>
      {line.caption ?? line.name}
      {line.value_desc ? <Text size={remarkSize}>{line.value_desc}</Text> : null}
    </Text>
    <Text size={28} color="black">
      <Text size={44} family="DINCondensed-Bold" color={readableColor(color, usePalette())}>
        {amountWithoutUnit(line)}
      </Text>
      元
    </Text>
    {onPress && <Icons name="arrow_right" size={28} color="text2" />}
  </Row>
);

/**
 * The arrow at the end of a row. Takes up its space even when hidden, so that all amounts are aligned. Pass
 * `isOpen` only for a row that expands.
 */
export const RowArrow = ({ isVisible, isOpen }: { isVisible?: boolean; isOpen?: boolean }) => (
  <Column style={[styles.arrow, isOpen && styles.turned]}>
    {isVisible && (
      <Icons name={isOpen === undefined ? 'arrow_right' : 'arrow_down'} size={28} color="text2" />
    )}
  </Column>
);

interface SubRowProps {
  line: Line;
  amount: string;
  /** Shown below the label. */
  note?: string;
  bold?: boolean;
  /** Whether the row is expanded. `undefined` for a row that can't expand. */
  isOpen?: boolean;
  onPress?: () => unknown;
}

/** A second- or third-level line of a statement. */
export const SubRow = ({ line, amount, note, bold, isOpen, onPress }: SubRowProps) => (
  <Row centerV style={styles.row} onPress={onPress} aria-expanded={isOpen}>
    <Column flex style={styles.mr16}>
      <Text size={28} lineHeight={40} color="black" bold={bold}>
        {line.caption ?? line.name}
        {line.value_desc}
      </Text>
      <Note text={note} />
    </Column>
    <Text size={28} color="black" bold={bold}>
      {amount}
    </Text>
    <RowArrow isVisible={Boolean(onPress)} isOpen={isOpen} />
  </Row>
);
