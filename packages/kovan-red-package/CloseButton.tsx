import { IconButton } from 'kovan-component/IconButton';
import { createStyle } from 'kovan-style/style';

const styles = createStyle({ below: { marginTop: 46 } });

export const CloseButton = ({ onPress }: { onPress: () => void }) => (
  <IconButton
    name="close_circle"
    size={60}
    color="white"
    accessibilityLabel="关闭"
    style={styles.below}
    onPress={onPress}
  />
);
