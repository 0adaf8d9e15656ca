import { type Color, colorOf } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { View } from 'react-native';
import { RotatingView } from './loops';

/** A spinning ring. Screen readers skip it and read the text beside it. */
export function Spinner({ size = 36, color = 'brand' }: { size?: number; color?: Color }) {
  const side = getSize(size);
  const ring = { width: side, height: side, borderRadius: side / 2, borderWidth: getSize(5) };
  return (
    <RotatingView aria-hidden style={{ width: side }}>
      <View style={[ring, { borderColor: colorOf(color), borderRightColor: 'transparent' }]} />
    </RotatingView>
  );
}
