import type { Color } from 'kovan-style/colors';
import { createStyle } from 'kovan-style/style';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Column } from './layout';
import { Text } from './text';

interface TitleBarProps {
  title: string;
  size?: number;
  color?: Color;
  align?: TextStyle['textAlign'];
  bold?: number;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

const styles = createStyle({ bar: { backgroundColor: '#fff', paddingHorizontal: 32, paddingVertical: 32 } });

export const TitleBar = ({ title, size = 32, style, textStyle, ...text }: TitleBarProps) => (
  <Column style={[styles.bar, style]}>
    <Text
      color="#212121"
      align="center"
      {...text}
      size={size}
      lineHeight={size * 1.5}
      style={textStyle}
      accessibilityRole="header"
    >
      {title}
    </Text>
  </Column>
);
