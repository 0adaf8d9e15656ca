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

/** What shows of a day in a strip; its touch area is larger. A tap changes two of them, so the others rest. */
export const DayFace = memo(({ text, monthDay, width, height, fill, size, ...ink }: DayFaceProps) => (
  <Center width={width} height={height} borderRadius={16} color={fill}>
    <Text {...ink} size={size} lineHeight={size + 10}>
      {text}
    </Text>
    {monthDay && (
      <Text {...ink} size={24} lineHeight={30}>
        {monthDay}
      </Text>
    )}
  </Center>
));
