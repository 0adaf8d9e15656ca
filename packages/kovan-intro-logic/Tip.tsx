import { Box } from 'kovan-component/Box';
import { floating } from 'kovan-component/DialogCard';
import { Text } from 'kovan-component/text';
import { createStyle, getSize } from 'kovan-style/style';

interface TipProps {
  children: string;
  /** The horizontal position that the bubble points to, in screen units from the left edge of the overlay. */
  at: number;
  overlayWidth: number;
  isBelow: boolean;
}

const side = 32;

const styles = createStyle({
  tip: { paddingHorizontal: side },
  bubble: { maxWidth: 560, paddingHorizontal: 32, paddingVertical: 24 },
  point: { position: 'absolute', width: 28, height: 28, borderRadius: 4, transform: [{ rotate: '45deg' }] },
});

/** A short message in a bubble that points at a control. */
export function Tip({ children, at, overlayWidth, isBelow }: TipProps) {
  const third = Math.min(2, Math.floor((3 * at) / overlayWidth));
  const alignItems = (['flex-start', 'center', 'flex-end'] as const)[third];
  const edge = getSize(side + 24);
  const left = Math.min(Math.max(at, edge), overlayWidth - edge) - getSize(14);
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
