import { Button, type ButtonProps } from 'kovan-component/Box';
import { touch } from 'kovan-component/TextButton';
import { Icon } from 'kovan-icon/Icon';
import { rootStore } from 'kovan-state/rootStore';
import { getSize, styles } from 'kovan-style/style';
import { HeaderAction } from './HeaderBar';

/**
 * The save button of an edit screen. A tap calls the function that the screen has passed to
 * `rootStore.wrap.setCallback`.
 */
export const RightText = (props: ButtonProps) => (
  <HeaderAction {...props} onPress={() => rootStore.wrap.onTap()} />
);

const square = { width: getSize(36), height: getSize(36) };

interface RightIconProps extends ButtonProps {
  name: string;
  /** What the button does, for screen readers. */
  accessibilityLabel: string;
}

export const RightIcon = ({ name, onPress, ...props }: RightIconProps) => (
  <Button center style={[touch, styles.mr8]} {...props} onPress={onPress ?? (() => rootStore.wrap.onTap())}>
    <Icon name={name} style={square} />
  </Button>
);
