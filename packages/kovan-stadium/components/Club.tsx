import type { ButtonProps } from 'kovan-component/Box';
import { Column, Expanded, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { type GlyphName, Icons } from 'kovan-icon/Icons';
import { styles } from 'kovan-style/style';

interface ClubProps extends Pick<ButtonProps, 'width' | 'height' | 'borderRadius' | 'color' | 'style'> {
  name?: string;
  icon?: GlyphName;
  onPress?: () => unknown;
  /** Height of the tappable row. */
  innerHeight?: number;
}

/** A tappable row with an icon, a name and an arrow. By default, it shows the venue's club. */
export const Club = ({
  name = '场馆俱乐部',
  icon = 'team',
  onPress = () => {},
  width = 686,
  height = 100,
  innerHeight = 100,
  borderRadius = 24,
  color = 'white',
  style,
}: ClubProps) => (
  <Column width={width} height={height} borderRadius={borderRadius} color={color} centerV>
    <Row centerV height={innerHeight} onPress={onPress} style={[styles.plr32, style]}>
      <Icons name={icon} size={40} color="brandText" />
      <Text size={32} bold color="black" style={styles.ml16}>
        {name}
      </Text>
      <Expanded />
      <Icons name="arrow_right" size={24} color="hint" />
    </Row>
  </Column>
);
