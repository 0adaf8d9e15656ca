import { Box } from 'kovan-component/Box';
import { styles } from 'kovan-style/style';

/** The face of a button that takes something out of a list. Its white edge sets it off from any picture. */
export const RemoveMark = () => (
  <Box center width={48} height={48} borderRadius={24} color="danger" bcolor="white" style={styles.bw2}>
    <Box width={22} height={4} borderRadius={2} color="white" />
  </Box>
);
