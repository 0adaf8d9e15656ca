import { Badge } from 'kovan-component/Badge';
import { Button, type ButtonProps } from 'kovan-component/Box';
import { touch } from 'kovan-component/TextButton';
import { Icon, type IconProps } from 'kovan-icon/Icon';
import { getSize } from 'kovan-style/style';
import { type StyleProp, View, type ViewStyle } from 'react-native';

interface IconTapProps
  extends Pick<IconProps, 'name' | 'style' | 'uri'>,
    Pick<ButtonProps, 'navigation' | 'to' | 'params' | 'disabled'> {
  /** What the icon does, for those who can't see it. */
  accessibilityLabel: string;
  onTap?: () => unknown;
  badge?: boolean;
  wrapStyle?: StyleProp<ViewStyle>;
}

const corner = { position: 'absolute', right: getSize(-6), top: getSize(-6) } as const;

/** An icon to press. With `navigation` and `to` it opens that route, and `onTap` isn't called. */
export function IconTap({ name, style, uri, onTap, badge, wrapStyle, ...press }: IconTapProps) {
  const opens = press.navigation && press.to;
  return (
    <Button center {...press} onPress={opens ? undefined : onTap} style={[touch, wrapStyle]}>
      <View>
        <Icon name={name} style={style} uri={uri} />
        {badge && <Badge style={corner} />}
      </View>
    </Button>
  );
}
