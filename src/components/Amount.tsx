import { Box } from 'kovan-component/Box';
import { readableColor, usePalette } from 'kovan-component/palette';
import { Skeleton } from 'kovan-component/Skeleton';
import { Text, type TextProps } from 'kovan-component/text';
import type { Color } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { toYuanWithFen, yuanParts } from 'kovan-util/money';
import type { ViewStyle } from 'react-native';

/**
 * A number that may still be loading: `undefined` and null show a grey placeholder. If a missing value means
 * 0, pass 0.
 */
type FigureValue = number | string | null | undefined;

interface FigureProps extends Omit<TextProps, 'children'> {
  value: FigureValue;
  /** Digits after the value, in a smaller size. */
  decimals?: string;
  /** Font size: 88 for the screen's main number, otherwise 64, 48 or 36. */
  size?: number;
  fenSize?: number;
  unit?: string;
  unitSize?: number;
  unitColor?: Color;
  /** Number of large digits that fit. A longer value is drawn smaller, never cut off. */
  room?: number;
}

const digitFont = 'DINCondensed-Bold';

/** A number in the digit font, followed by its unit in smaller text. */
export function Figure({ value, decimals = '', size = 48, unit, ...props }: FigureProps) {
  const palette = usePalette();
  const {
    color = palette.text,
    fenSize = Math.max(Math.min(28, size), size / 2),
    unitSize = Math.min(28, size),
    unitColor = palette.text2,
    room = 7,
    ...text
  } = props;
  // Keep the same height with and without a value, so that nothing moves when the value arrives.
  const height = Math.round(size * 1.2);
  if (value === undefined || value === null) {
    return (
      <Box centerV height={height} style={text.style as ViewStyle}>
        <Skeleton width={size * (decimals ? 2.8 : 1.6)} height={size * 0.75} />
      </Box>
    );
  }
  const scale = Math.min(1, room / (String(value).length + (decimals.length * fenSize) / size));
  // Fixes the height: in a browser, the smaller text after the value would otherwise make the line taller.
  const style = [{ height: getSize(height) }, text.style];
  return (
    <Text
      numberOfLines={1}
      size={size * scale}
      lineHeight={height}
      color={readableColor(color, palette)}
      {...text}
      style={style}
    >
      <Text family={digitFont}>{value}</Text>
      <Text size={fenSize * scale} family={digitFont}>
        {decimals}
      </Text>
      {unit ? <Text size={unitSize} color={readableColor(unitColor, palette)}>{` ${unit}`}</Text> : null}
    </Text>
  );
}

interface AmountProps extends Omit<FigureProps, 'value' | 'decimals'> {
  fen?: FigureValue;
  /** Leaves out ".00". */
  short?: boolean;
}

/**
 * An amount of money in headline size. The digits for the fen are half as large as those for the yuan, but
 * never too small to read.
 */
export function Amount({ fen, short, ...props }: AmountProps) {
  const [yuan, decimals] = yuanParts(fen);
  return (
    <Figure
      size={88}
      color="brand"
      unit="元"
      {...props}
      value={fen === undefined || fen === null ? undefined : yuan}
      decimals={short && decimals === '.00' ? '' : decimals}
    />
  );
}

/** An amount of money, such as "¥280.00", or "-¥84.00" with `minus`. By default, smaller than an `Amount`. */
export const Price = ({
  fen,
  minus,
  ...props
}: Omit<AmountProps, 'fen' | 'short'> & { fen?: number; minus?: boolean }) => (
  <Figure
    size={40}
    room={9}
    {...props}
    value={fen === undefined ? fen : `${minus ? '-' : ''}¥${toYuanWithFen(fen)}`}
  />
);

/**
 * Returns a function that reads a numeric field of `record` by name. That function returns `undefined` until
 * the record has loaded, and 0 if the server left the field out.
 */
export const numbersOf =
  <Name extends string>(record?: Partial<Record<Name, number>>) =>
  (name: Name) =>
    record && (record[name] || 0);
