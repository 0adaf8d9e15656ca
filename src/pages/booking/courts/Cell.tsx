import { memo } from 'react';
import { Text } from 'react-native';
import { type CellProps, cellShape, inks, nameOf } from './cellLook';
import { cellTexts } from './cells';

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
