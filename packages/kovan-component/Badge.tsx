import { createStyle } from 'kovan-style/style';
import { Box, type BoxProps } from './Box';
import { Text } from './text';

const styles = createStyle({
  dot: { width: 16, height: 16, borderRadius: 8 },
  count: { minWidth: 36, height: 36, paddingHorizontal: 10, borderRadius: 18 },
});

/** The number of new items. Without a `count`, only a dot is shown; if `count` is 0, nothing is shown. */
export function Badge({ count, style }: { count?: number } & Pick<BoxProps, 'style'>) {
  if (count === undefined) return <Box color="badge" style={[styles.dot, style]} />;
  if (!count) return null;
  return (
    <Box center color="danger" style={[styles.count, style]}>
      <Text bold size={24} lineHeight={36} color="white">
        {count > 99 ? '99+' : count}
      </Text>
    </Box>
  );
}
