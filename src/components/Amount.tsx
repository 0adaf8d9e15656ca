import { Box } from 'kovan-component/Box';
import { readable, useInk } from 'kovan-component/ground';
import { Skeleton } from 'kovan-component/Skeleton';
import { Text, type TextProps } from 'kovan-component/text';
import type { Color } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { toYuanWithFen, yuanParts } from 'kovan-util/money';
import type { ViewStyle } from 'react-native';

/** Nothing: not known yet, and a grey bar stands in its place. Where an answer means 0 by it, say 0. */
type Known = number | string | null | undefined;

interface FigureProps extends Omit<TextProps, 'children'> {
  value: Known;
  /** Smaller digits behind the value. */
  decimals?: string;
  /** 88 for the figure that matters, else 64, 48 or 36. */
  size?: number;
  fenSize?: number;
  unit?: string;
  unitSize?: number;
  unitColor?: Color;
  /** As many large digits have room; a longer figure is drawn smaller, never cut. */
  room?: number;
}

const digits = 'DINCondensed-Bold';

/** A count in the figures' font, with its unit small behind it. */
export function Figure({ value, decimals = '', size = 48, unit, ...props }: FigureProps) {
  const ink = useInk();
  const {
    color = ink.text,
    fenSize = Math.max(Math.min(28, size), size / 2),
    unitSize = Math.min(28, size),
    unitColor = ink.text2,
    room = 7,
    ...text
  } = props;
  // The same with and without a value, so that nothing jumps when it comes.
  const height = Math.round(size * 1.2);
  if (value === undefined || value === null) {
    return (
      <Box centerV height={height} style={text.style as ViewStyle}>
        <Skeleton width={size * (decimals ? 2.8 : 1.6)} height={size * 0.75} />
      </Box>
    );
  }
  const scale = Math.min(1, room / (String(value).length + (decimals.length * fenSize) / size));
  // A browser would add to the line for the smaller letters in it.
  const style = [{ height: getSize(height) }, text.style];
  return (
    <Text
      numberOfLines={1}
      size={size * scale}
      lineHeight={height}
      color={readable(color, ink)}
      {...text}
      style={style}
    >
      <Text family={digits}>{value}</Text>
      <Text size={fenSize * scale} family={digits}>
        {decimals}
      </Text>
      {unit ? <Text size={unitSize} color={readable(unitColor, ink)}>{` ${unit}`}</Text> : null}
    </Text>
  );
}

interface AmountProps extends Omit<FigureProps, 'value' | 'decimals'> {
  fen?: Known;
  /** Leaves out ".00". */
  short?: boolean;
}

/** An amount as a headline: the yuan large, the fen at half the size, as long as they can be read. */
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

/** An amount in a row: "¥280.00", or "-¥84.00" for what is taken off. */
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

/** Reads the numbers of a record: none while it is unknown, and 0 for what an answer leaves out. */
export const numbersOf =
  <Name extends string>(record?: Partial<Record<Name, number>>) =>
  (name: Name) =>
    record && (record[name] || 0);
