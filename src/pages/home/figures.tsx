import type { BoxProps } from 'kovan-component/Box';
import { Column, Row, SizedBox } from 'kovan-component/layout';
import { usePalette } from 'kovan-component/palette';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';
import { toYuan } from 'kovan-util/money';
import type { ReactNode } from 'react';
import { Amount, Figure } from '@/components/Amount';

export const baseline = { alignItems: 'baseline' } as const;

/** Heading above a group of amounts on a dark card, with the children on the right. */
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

/** A darker panel inside a card. */
export const Tile = (props: BoxProps & { onPress?: () => unknown }) => (
  <Column padding={24} borderRadius={16} color="black" {...props} />
);

interface SumProps {
  label: string;
  /** In fen. */
  money?: number;
  count?: number;
  width: number;
  /** Whether to leave out the fen and show whole yuan. */
  whole?: boolean;
}

/**
 * Widths inside a `Sum`, in design units: of the unit labels 元 and 单 with the divider between them, and of
 * one digit.
 */
const [unitsWidth, digitWidth] = [80, 16];

/** A label above an amount and a count, such as "1234.56 元 | 12 单". */
export function Sum({ label, money, count, width, whole }: SumProps) {
  const maxDigits = (width - unitsWidth) / digitWidth - 0.8 * String(count ?? '').length;
  const digitCount = String(toYuan(money)).length + (whole ? 0 : 2);
  // Moves the count below the amount if the amount would be too small to read beside it.
  const isStacked = digitCount > 1.2 * maxDigits;
  const figureProps = { size: 36, unit: '元', unitSize: 24, color: 'white', room: isStacked ? 9 : maxDigits };
  return (
    <Column width={width}>
      <Text size={24} lineHeight={40} color="text2Dark" numberOfLines={1}>
        {label}
      </Text>
      <Column row={!isStacked} height={isStacked ? 80 : 48} style={!isStacked && baseline}>
        {whole ? (
          <Figure {...figureProps} value={money && toYuan(money)} />
        ) : (
          <Amount {...figureProps} fen={money} />
        )}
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

/** A card's title with a help icon. Tapping it explains the numbers on the card. */
export function TitleWithHelp({ title, onPress }: { title: string; onPress: () => void }) {
  const palette = usePalette();
  return (
    <Row centerV height={88} onPress={onPress} accessibilityLabel={`${title}，说明`} style={styles.plr24}>
      <Text size={32} bold color={palette.text} style={styles.mr8}>
        {title}
      </Text>
      <Icons name="help" size={32} color={palette.text2} />
    </Row>
  );
}
