import type { Color } from 'kovan-style/colors';
import { createStyle, getSize } from 'kovan-style/style';
import type { ViewStyle } from 'react-native';
import { Button } from './Box';
import { Row } from './layout';
import { Text } from './text';

export interface BarButton {
  text?: string;
  color?: Color;
  onPress?: () => unknown;
}

interface ButtonBarProps {
  buttons: BarButton[];
  height?: number;
  /** Of the two lower corners. */
  radius?: number;
  style?: ViewStyle | ViewStyle[];
}

const styles = createStyle({
  bar: {
    borderTopWidth: 0.5,
    borderColor: '#dcdcdc',
    backgroundColor: '#fff',
    overflow: 'hidden',
    alignSelf: 'stretch',
  },
  next: { borderLeftWidth: 0.5, borderColor: '#dcdcdc' },
});

/** The buttons at the foot of a dialog; they share its width. */
export const ButtonBar = ({ buttons, height = 96, radius = 16, style }: ButtonBarProps) => (
  <Row
    height={height}
    style={[
      styles.bar,
      { borderBottomLeftRadius: getSize(radius), borderBottomRightRadius: getSize(radius) },
      style,
    ]}
  >
    {buttons.map(({ text, color = 'brand', onPress }, index) => (
      <Button key={index} flex center height={96} onPress={onPress} style={index > 0 && styles.next}>
        <Text size={36} color={color} numberOfLines={1}>
          {text}
        </Text>
      </Button>
    ))}
  </Row>
);
