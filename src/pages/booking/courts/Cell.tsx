import { memo } from 'react';
import { Text, View } from 'react-native';
import { type CellLineProps, type CellProps, cellShape, inks, nameOf } from './cellLook';
import { cellTexts } from './cells';

export const CellLine = ({ children, ...place }: CellLineProps) => (
  <View style={{ position: 'absolute', flexDirection: 'row', ...place }}>{children}</View>
);

/** Drawn by the hundred: the toolkit's own text, not the kit's. */
export const Cell = memo((props: CellProps) => {
  const { code, isPast, ground, time, onBooked } = props;
  const isBooked = code === 'b';
  return (
    <Text
      allowFontScaling={false}
      accessibilityRole={isBooked ? 'button' : 'text'}
      accessibilityLabel={nameOf(props)}
      style={[cellShape, { color: inks[code][isPast ? 'past' : 'ahead'] }]}
      onPress={isBooked ? () => onBooked(ground, time) : undefined}
    >
      {cellTexts[code]}
    </Text>
  );
});
