import { Icons } from 'kovan-icon/Icons';
import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import { Box, type BoxProps } from './Box';
import { balanced } from './DialogCard';
import { Text } from './text';

const styles = createStyle({ text: { flexShrink: 1, marginLeft: 10 } });

/**
 * A warning about something wrong or missing. It begins with an icon, because not everyone can tell the
 * colours apart.
 */
export const Remark = ({
  color,
  size = 28,
  children,
  ...props
}: BoxProps & { color: Color; size?: number }) => (
  <Box row centerV aria-live="polite" {...props}>
    <Icons name="alert" size={size + 4} color={color} />
    <Text size={size} lineHeight={size + 12} color={color} style={[styles.text, balanced]}>
      {children}
    </Text>
  </Box>
);
