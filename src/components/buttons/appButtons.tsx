import { ActionButton, type ActionButtonProps } from 'kovan-component/ActionButton';
import { Button, type ButtonProps } from 'kovan-component/Box';
import { Center } from 'kovan-component/layout';
import { touch } from 'kovan-component/TextButton';
import { Text, type TextProps } from 'kovan-component/text';
import { styles } from 'kovan-style/style';

export { Button as LinkBase } from 'kovan-component/Box';

/**
 * The main button, as wide as the screen. Ignores `custom`: children that aren't text are always rendered as
 * they are.
 */
export const ButtonBase = ({ custom: _, ...props }: ActionButtonProps & { custom?: boolean }) => (
  <ActionButton width={750} borderRadius={0} {...props} />
);

/**
 * A button without colours of its own. If `navigation` and `to` are set, a tap opens that route instead of
 * calling `onPress`.
 */
export const PureButton = ({ onPress, ...props }: ButtonProps) => (
  <Button
    center
    width={590}
    height={96}
    borderRadius={16}
    {...props}
    onPress={props.navigation && props.to ? undefined : onPress}
  />
);

export const New = ({ style }: Pick<ButtonProps, 'style'>) => (
  <Center
    color="dangerSoft"
    bcolor="rgba(233, 70, 33, 0.3)"
    borderRadius={4}
    style={[styles.bw1, styles.plr4, style]}
  >
    <Text bold size={20} color="danger">
      NEW
    </Text>
  </Center>
);

interface LinkProps extends Omit<TextProps, 'onPress'>, Pick<ButtonProps, 'onPress' | 'to' | 'navigation'> {}

export const Link = ({ onPress, to, navigation, ...props }: LinkProps) => (
  <Button center style={touch} onPress={onPress} to={to} navigation={navigation}>
    <Text {...props} />
  </Button>
);
