import { Box } from 'kovan-component/Box';
import { floating } from 'kovan-component/DialogCard';
import { Text } from 'kovan-component/text';
import { createStyle, getSize } from 'kovan-style/style';

interface TipProps {
  children: string;
  /** Where its point is, in screen units from the left edge of the overlay, which is `room` wide. */
  at: number;
  room: number;
  isBelow: boolean;
}

const side = 32;

const styles = createStyle({
  tip: { paddingHorizontal: side },
  bubble: { maxWidth: 560, paddingHorizontal: 32, paddingVertical: 24 },
  point: { position: 'absolute', width: 28, height: 28, borderRadius: 4, transform: [{ rotate: '45deg' }] },
});

/** A short sentence in a bubble that points at what it speaks of. */
export function Tip({ children, at, room, isBelow }: TipProps) {
  const third = Math.min(2, Math.floor((3 * at) / room));
  const alignItems = (['flex-start', 'center', 'flex-end'] as const)[third];
  const edge = getSize(side + 24);
  const left = Math.min(Math.max(at, edge), room - edge) - getSize(14);
  return (
    <Box style={[styles.tip, { alignItems }, { [isBelow ? 'paddingTop' : 'paddingBottom']: getSize(24) }]}>
      <Box color="white" style={[styles.point, { left, [isBelow ? 'top' : 'bottom']: getSize(12) }]} />
      <Box color="white" style={[floating, styles.bubble]}>
        <Text bold size={32} lineHeight={48} color="black">
          {children}
        </Text>
      </Box>
    </Box>
  );
}
