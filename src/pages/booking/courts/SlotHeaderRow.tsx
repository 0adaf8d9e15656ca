import { Center, Column, Positioned, Row, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { getSize } from 'kovan-style/style';
import { memo } from 'react';
import { NowLine } from './paper';
import { leftOf, rule } from './sizes';

/** The middle of the line that goes on below. */
const overRule = { marginLeft: rule };

/** The slots' starts as marks on a line; the cells below lie between them. */
export const SlotHeaderRow = memo(({ marks }: { marks: string[] }) => (
  <Row>
    {marks.map((mark) => (
      <Column key={mark} width={100} height={98} centerH bottom>
        <Text size={26} lineHeight={40} color="text2">
          {mark}
        </Text>
        <SizedBox width={4} height={14} color="hint" style={overRule} />
      </Column>
    ))}
    {marks.length > 0 && <SizedBox width={50} />}
  </Row>
));

const flagWidth = 84;

/** The time above the line at now. Drawn before the marks, so that the line runs behind them. */
export const NowFlag = ({ line, time }: { line: number; time: string }) => (
  <Positioned style={{ left: 0, top: getSize(6), bottom: -rule }}>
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
