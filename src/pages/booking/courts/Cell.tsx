import { memo } from 'react';
import { Text, View } from 'react-native';
import { type CellProps, type CellRowProps, cellLabelOf, cellShape, textColors } from './cellLook';
import { cellTexts } from './cells';

export const CellRow = ({ children, ...position }: CellRowProps) => (
  <View style={{ position: 'absolute', flexDirection: 'row', ...position }}>{children}</View>
);

/**
 * A cell of the grid. There are hundreds of them, so each uses React Native's `Text` instead of the app's
 * own, which does more work.
 */
export const Cell = memo((props: CellProps) => {
  const { code, isPast, ground, time, onBooked } = props;
  const isBooked = code === 'b';
  return (
    <Text
      allowFontScaling={false}
      accessibilityRole={isBooked ? 'button' : 'text'}
      accessibilityLabel={cellLabelOf(props)}
      style={[cellShape, { color: textColors[code][isPast ? 'past' : 'ahead'] }]}
      onPress={isBooked ? () => onBooked(ground, time) : undefined}
    >
      {cellTexts[code]}
    </Text>
  );
});
