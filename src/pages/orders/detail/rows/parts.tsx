import { OutlineButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { usePalette } from 'kovan-component/palette';
import { Text, type TextProps } from 'kovan-component/text';
import { getSize, styles } from 'kovan-style/style';
import type { ApiRowCss, ApiRowItem } from '@/stores/orders/detailTypes';
import { scaledLength, textPropsOf } from './css';

export const isDivider = ({ name }: ApiRowItem) => name === '-';

export const Divider = ({ marginBottom }: { marginBottom?: unknown }) => (
  <Box height={2} color="underline" style={{ marginBottom: scaledLength(marginBottom) ?? getSize(32) }} />
);

/** Text in the server's style. `css` overrides the other props. */
export function CssText({ css, style, ...defaults }: TextProps & { css?: ApiRowCss | null }) {
  const palette = usePalette();
  return (
    <Text
      size={28}
      color={palette.text}
      {...defaults}
      {...textPropsOf(css, palette)}
      style={[{ flexShrink: 1 }, style]}
    />
  );
}

export const CopyChip = ({ onPress }: { onPress: () => unknown }) => (
  <OutlineButton small height={56} size={26} bcolor="underline" style={styles.ml16} onPress={onPress}>
    复制
  </OutlineButton>
);
