import { Text, type TextProps } from 'kovan-component/text';
import type { Color } from 'kovan-style/colors';
import { yuanParts } from 'kovan-util/money';

interface AmountProps extends Omit<TextProps, 'children'> {
  fen?: number | string | null;
  /** Of the whole yuan. */
  size?: number;
  /** Of "." and the two digits behind it. */
  fenSize?: number;
  unitSize?: number;
  unitColor?: Color;
  /** As many large digits have room; a longer amount is drawn smaller, never cut. */
  room?: number;
}

const digits = 'DINCondensed-Bold';

/** An amount as a headline: the yuan large, the fen small. */
export function Amount({ fen, size = 78, fenSize = size / 2, color = 'brand', ...props }: AmountProps) {
  const { unitSize = 32, unitColor = 'brand50', room = 7, ...text } = props;
  const [yuan, decimals] = yuanParts(fen);
  const scale = Math.min(1, room / (yuan.length + (decimals.length * fenSize) / size));
  return (
    <Text numberOfLines={1} color={color} {...text}>
      <Text size={size * scale} color={color} family={digits}>
        {yuan}
      </Text>
      <Text size={fenSize * scale} color={color} family={digits}>
        {decimals}
      </Text>
      <Text size={unitSize} color={unitColor}>
        {' 元'}
      </Text>
    </Text>
  );
}
