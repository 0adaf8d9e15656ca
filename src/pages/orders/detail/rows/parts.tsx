import { OutlineButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { useInk } from 'kovan-component/ground';
import { Text, type TextProps } from 'kovan-component/text';
import { getSize, styles } from 'kovan-style/style';
import type { ApiRowCss, ApiRowItem } from '@/stores/orders/detailTypes';
import { scaled, shorthandsOf } from './css';

export const isDivider = ({ name }: ApiRowItem) => name === '-';

export const Divider = ({ below }: { below?: unknown }) => (
  <Box height={2} color="underline" style={{ marginBottom: scaled(below) ?? getSize(32) }} />
);

/** A text in the server's style, which goes before what is said here. */
export function CssText({ css, style, ...usual }: TextProps & { css?: ApiRowCss | null }) {
  const ink = useInk();
  return (
    <Text
      size={28}
      color={ink.text}
      {...usual}
      {...shorthandsOf(css, ink)}
      style={[{ flexShrink: 1 }, style]}
    />
  );
}

export const CopyChip = ({ onPress }: { onPress: () => unknown }) => (
  <OutlineButton small height={56} size={26} bcolor="underline" style={styles.ml16} onPress={onPress}>
    复制
  </OutlineButton>
);
