import type { Color } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import type { ReactNode } from 'react';
import type { TextStyle } from 'react-native';
import { Box, type BoxProps } from './Box';
import { Text } from './text';

export const dialogWidth = 622;

export const { floating } = createStyle({
  floating: { borderRadius: 32, boxShadow: `0 ${getSize(24)}px ${getSize(64)}px rgba(0,0,0,0.32)` },
});

/** Avoids a single character on the last line, in browsers that support it. */
export const balanced = { textWrap: 'balance' } as TextStyle;

const styles = createStyle({
  card: { maxHeight: '90%', overflow: 'hidden' },
  title: { paddingTop: 48, paddingBottom: 16, paddingHorizontal: 32 },
  body: { alignSelf: 'stretch', flexShrink: 1, paddingHorizontal: 32, paddingBottom: 40 },
});

interface TitleProps {
  size?: number;
  color?: Color;
  align?: TextStyle['textAlign'];
  children: ReactNode;
}

export const DialogTitle = ({ size = 36, color = 'black', align = 'center', children }: TitleProps) => (
  <Text
    bold
    role="heading"
    size={size}
    color={color}
    align={align}
    lineHeight={size + 16}
    style={[styles.title, balanced]}
  >
    {children}
  </Text>
);

/** The white card of a dialog with custom content. Pass a `DialogFooter` as `footer`. */
export const DialogCard = ({
  title,
  footer,
  children,
  style,
  ...box
}: BoxProps & { title?: string; footer?: ReactNode }) => (
  <Box width={dialogWidth} color="white" {...box} style={[floating, styles.card, style]}>
    {title ? <DialogTitle>{title}</DialogTitle> : null}
    <Box style={[styles.body, !title && styles.pt48]}>{children}</Box>
    {footer}
  </Box>
);
