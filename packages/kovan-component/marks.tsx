import { type Color, colorOf } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { View } from 'react-native';

// Drawn with views, because the icon font may not have loaded, for example when a toast reports a network
// failure.

interface MarkProps {
  size: number;
  color?: Color;
}

const stroke = getSize(4);

export const Tick = ({ size, color = 'black' }: MarkProps) => (
  <View
    style={{
      width: getSize(size),
      height: getSize(size * 0.55),
      marginTop: getSize(size * -0.25),
      borderLeftWidth: stroke,
      borderBottomWidth: stroke,
      borderColor: colorOf(color),
      transform: [{ rotate: '-45deg' }],
    }}
  />
);

export function Cross({ size, color = 'black' }: MarkProps) {
  const bar = { width: getSize(size), height: stroke, borderRadius: stroke, backgroundColor: colorOf(color) };
  return (
    <View style={{ transform: [{ rotate: '45deg' }] }}>
      <View style={bar} />
      <View style={[bar, { position: 'absolute', transform: [{ rotate: '90deg' }] }]} />
    </View>
  );
}
