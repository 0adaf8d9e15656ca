import { Badge } from 'kovan-component/Badge';
import { Button, type ButtonProps } from 'kovan-component/Box';
import { touch } from 'kovan-component/TextButton';
import { Icon, type IconProps } from 'kovan-icon/Icon';
import { getSize } from 'kovan-style/style';
import { type StyleProp, View, type ViewStyle } from 'react-native';

interface IconTapProps
  extends Pick<IconProps, 'name' | 'style' | 'uri'>,
    Pick<ButtonProps, 'navigation' | 'to' | 'params' | 'disabled'> {
  /** What the icon does, for screen readers. */
  accessibilityLabel: string;
  onTap?: () => unknown;
  badge?: boolean;
  wrapStyle?: StyleProp<ViewStyle>;
}

const corner = { position: 'absolute', right: getSize(-6), top: getSize(-6) } as const;

/**
 * An icon that can be tapped. If `navigation` and `to` are set, a tap opens that route instead of calling
 * `onTap`.
 */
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
