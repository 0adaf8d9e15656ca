import { Button, type ButtonProps } from 'kovan-component/button';
import { Text } from 'kovan-component/text';
import { Icon } from 'kovan-icon/Icon';
import { rootStore } from 'kovan-state/rootStore';
import { getSize, styles } from 'kovan-style/style';

/** The save button of an edit screen, which says with `setCallback` of the `wrap` store what a press does. */
export const RightText = ({ children, style, ...props }: ButtonProps) => (
  <Button {...props} style={[styles.mr32, style]} onPress={() => rootStore.wrap.onTap()}>
    <Text size={36} color="white">
      {children}
    </Text>
  </Button>
);

const square = { width: getSize(36), height: getSize(36) };

interface RightIconProps extends ButtonProps {
  name: string;
  /** What a press does, for those who can't see the icon. */
  accessibilityLabel: string;
}

export const RightIcon = ({ name, onPress, ...props }: RightIconProps) => (
  <Button style={styles.mr32} {...props} onPress={onPress ?? (() => rootStore.wrap.onTap())}>
    <Icon name={name} style={square} />
  </Button>
);
