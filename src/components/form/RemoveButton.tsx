import { Box, Button, type ButtonProps } from 'kovan-component/Box';
import { nextTap } from 'kovan-component/motion';
import { raiseShield } from 'kovan-component/overlay';
import { styles } from 'kovan-style/style';

interface RemoveButtonProps extends ButtonProps {
  onRemove: () => unknown;
  /** For which the next one takes no tap; longer where nobody removes one after the other. */
  time?: number;
}

/** Takes something out of a list. Its white edge sets it off from any picture. */
export const RemoveButton = ({ onRemove, time = nextTap, ...props }: RemoveButtonProps) => (
  <Button
    height={88}
    {...props}
    onPress={() => {
      // The next one slides under the finger.
      raiseShield({ time });
      onRemove();
    }}
  >
    <Box center width={48} height={48} borderRadius={24} color="danger" bcolor="white" style={styles.bw2}>
      <Box width={22} height={4} borderRadius={2} color="white" />
    </Box>
  </Button>
);
