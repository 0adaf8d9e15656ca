import { type Color, colorOf } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { View } from 'react-native';
import { Turning } from './loops';

/** A turning ring with a gap. It says nothing to a screen reader: the text beside it does. */
export function Spinner({ size = 36, color = 'brand' }: { size?: number; color?: Color }) {
  const side = getSize(size);
  const ring = { width: side, height: side, borderRadius: side / 2, borderWidth: getSize(5) };
  return (
    <Turning aria-hidden style={{ width: side }}>
      <View style={[ring, { borderColor: colorOf(color), borderRightColor: 'transparent' }]} />
    </Turning>
  );
}
