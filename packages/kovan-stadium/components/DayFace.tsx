import { Center } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { Color } from 'kovan-style/colors';
import { memo } from 'react';

interface DayFaceProps {
  text: string;
  monthDay?: string;
  width: number;
  height: number;
  fill?: Color;
  color: Color;
  size: number;
  bold: boolean;
}

/**
 * The visible part of a day in `Week`; its touch area is larger. Memoised, because a tap changes only two
 * days.
 */
export const DayFace = memo(({ text, monthDay, width, height, fill, size, ...textProps }: DayFaceProps) => (
  <Center width={width} height={height} borderRadius={16} color={fill}>
    <Text {...textProps} size={size} lineHeight={size + 10}>
      {text}
    </Text>
    {monthDay && (
      <Text {...textProps} size={24} lineHeight={30}>
        {monthDay}
      </Text>
    )}
  </Center>
));
