import { Box, Button, type ButtonProps } from 'kovan-component/Box';
import { nextTapMs } from 'kovan-component/motion';
import { blockTaps } from 'kovan-component/overlay';
import { styles } from 'kovan-style/style';

interface RemoveButtonProps extends ButtonProps {
  onRemove: () => unknown;
  /**
   * Milliseconds for which taps are blocked after a removal. Use a longer time than the default where nobody
   * removes several items in a row.
   */
  time?: number;
}

/** A button that removes an item from a list. The white border makes the button visible on any picture. */
export const RemoveButton = ({ onRemove, time = nextTapMs, ...props }: RemoveButtonProps) => (
  <Button
    height={88}
    {...props}
    onPress={() => {
      // Block taps for a moment: the next item's button slides under the finger, and a second tap would
      // remove that item too.
      blockTaps({ time });
      onRemove();
    }}
  >
    <Box center width={48} height={48} borderRadius={24} color="danger" bcolor="white" style={styles.bw2}>
      <Box width={22} height={4} borderRadius={2} color="white" />
    </Box>
  </Button>
);
