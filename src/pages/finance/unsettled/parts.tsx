import { CustomItem } from 'kovan-component/item';
import { Card, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import { dayjs } from 'kovan-util/clock';
import { toYuan } from 'kovan-util/money';
import { Figure } from '@/components/Amount';
import type { DayRange } from '@/stores/finance/DateRangeStore';
import { TimeCaption } from '../rows';

const formatDayRange = ({ from, to }: DayRange) =>
  [from, to].map((day) => dayjs(day).format('MM.DD')).join('-');

export const DaysLine = ({ label, range }: { label: string; range: DayRange }) => (
  <TimeCaption text={`${label} ${formatDayRange(range)}`} />
);

/**
 * Shows a page's total in whole yuan. The card is yellow if it has a `label`, which marks the total as
 * credited money. Otherwise, it is white.
 */
export const SumBand = ({ fen, label }: { fen?: number; label?: string }) => (
  <Card color={label ? 'brand' : 'white'} style={[styles.plr32, styles.ptb28]}>
    <Row spread centerV>
      {label ? (
        <Text bold size={32} color="black">
          {label}
        </Text>
      ) : null}
      <Figure
        value={fen === undefined ? fen : toYuan(fen)}
        size={88}
        room={9}
        unit="元"
        color="black"
        unitColor="black"
      />
    </Row>
  </Card>
);

interface KindRowProps {
  title: string;
  /** Number of orders. `count` and `fen` are `undefined` until they have loaded. */
  count?: number;
  fen?: number;
  /** Whether to show the amount as a deduction. */
  minus?: boolean;
  onPress?: () => unknown;
}

export const KindRow = ({ title, count, fen, minus, onPress }: KindRowProps) => (
  <CustomItem
    divide
    label={count === undefined ? title : `${title}（${count}笔）`}
    showNext={Boolean(onPress)}
    onPress={onPress}
    value={
      <Figure
        size={40}
        room={9}
        unit="元"
        value={fen === undefined ? fen : toYuan(minus ? -Math.abs(fen) : fen)}
      />
    }
  />
);
