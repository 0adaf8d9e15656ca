import { Center, Column, Positioned, Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { getSize } from 'kovan-style/style';
import { memo } from 'react';
import { NowLine } from './gridBackground';
import { leftOf, lineWidth } from './sizes';

/** Moves the tick to the middle of the grid line below it. */
const centredOnGridLine = { marginLeft: lineWidth };

/** The start times of the slots as ticks on a line. The cells below lie between the ticks. */
export const SlotHeaderRow = memo(({ marks }: { marks: string[] }) => (
  <Row>
    {marks.map((mark) => (
      <Column key={mark} width={100} height={98} centerH bottom>
        <Text size={26} lineHeight={40} color="text2">
          {mark}
        </Text>
        <SizedBox width={4} height={14} color="hint" style={centredOnGridLine} />
      </Column>
    ))}
    {marks.length > 0 && <SizedBox width={50} />}
  </Row>
));

const flagWidth = 84;

/**
 * The current time, above the line that marks it. Rendered before the ticks, so that the line is behind them.
 */
export const NowFlag = ({ line, time }: { line: number; time: string }) => (
  <Positioned style={{ left: 0, top: getSize(6), bottom: -lineWidth }}>
    <NowLine line={line} />
    <Center
      width={flagWidth}
      height={36}
      borderRadius={18}
      color="danger"
      accessible
      accessibilityRole="image"
      accessibilityLabel={`现在 ${time}`}
      style={{ marginLeft: leftOf(line) - getSize(flagWidth / 2) }}
    >
      <Text bold size={24} lineHeight={36} color="white">
        {time}
      </Text>
    </Center>
  </Positioned>
);
