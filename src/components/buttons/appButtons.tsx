import { Button, type ButtonProps } from 'kovan-component/button';
import { Center } from 'kovan-component/layout';
import { Text, type TextProps } from 'kovan-component/text';
import { styles } from 'kovan-style/style';

export { Button as LinkBase } from 'kovan-component/button';

/** A bar in the brand's colour across the screen. With `custom` the children are drawn as they are. */
export const ButtonBase = ({ custom, children, ...props }: ButtonProps & { custom?: boolean }) => (
  <Button center color="brand" width={750} height={96} {...props}>
    {custom ? children : <Text>{children}</Text>}
  </Button>
);

/** With `navigation` and `to` it opens that route, and `onPress` isn't called. */
export const PureButton = ({ onPress, ...props }: ButtonProps) => (
  <Button
    center
    width={590}
    height={96}
    borderRadius={12}
    {...props}
    onPress={props.navigation && props.to ? undefined : onPress}
  />
);

const red = 'rgba(233, 70, 33, 1)';

export const New = ({ style }: Pick<ButtonProps, 'style'>) => (
  <Center
    color="rgba(233, 70, 33, 0.1)"
    bcolor="rgba(233, 70, 33, 0.3)"
    borderRadius={4}
    style={[styles.bw1, styles.plr4, style]}
  >
    <Text bold size={20} color={red}>
      NEW
    </Text>
  </Center>
);

interface LinkProps extends Omit<TextProps, 'onPress'>, Pick<ButtonProps, 'onPress' | 'to' | 'navigation'> {}

export const Link = ({ onPress, to, navigation, ...props }: LinkProps) => (
  <Button {...{ onPress, to, navigation }}>
    <Text {...props} />
  </Button>
);
