import { Box, Button } from 'kovan-component/Box';
import { Text } from 'kovan-component/text';
import type { Color } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import type { Section } from './records';

interface QuickWordBarProps {
  list: Section[];
  onPress?: (letter: string) => unknown;
  color?: Color;
  right?: number;
}

const styles = createStyle({
  place: { position: 'absolute', top: 0, bottom: 0 },
  bar: { maxHeight: '100%' },
  // Each letter gets the height of a touch target, or less if there are many.
  letter: { flexShrink: 1, height: 88 },
});

/** Letters at the right edge of a list, for jumping to their sections. */
export function QuickWordBar({ list, onPress, color = '#007AFE', right = 8 }: QuickWordBarProps) {
  if (!list.length) return null;
  return (
    <Box centerV pointerEvents="box-none" style={[styles.place, { right: getSize(right) }]}>
      <Box centerV width={80} height={960} pointerEvents="box-none" style={styles.bar}>
        {list.map(({ header }) => (
          <Button key={header} center style={styles.letter} onPress={() => onPress?.(header)}>
            <Text bold size={26} lineHeight={30} color={color}>
              {header}
            </Text>
          </Button>
        ))}
      </Box>
    </Box>
  );
}
