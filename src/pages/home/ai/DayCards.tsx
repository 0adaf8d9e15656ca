import { Card, Center, Row } from 'kovan-component/layout';
import { Skeleton } from 'kovan-component/Skeleton';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { Amount, Figure, numbersOf } from '@/components/Amount';
import { openEntry } from '@/components/entry';
import { Arrow } from '@/components/list/Arrow';
import { baseline } from '../figures';
import { entries } from './entries';
import { hourRange } from './hourRange';

const Title = ({ text }: { text: string }) => (
  <Text bold size={32} color="black" style={styles.flex}>
    {text}
  </Text>
);

export const IncomeCard = observer(() => (
  <Card
    height={210}
    color="white"
    style={[styles.mt16, styles.plr24]}
    onPress={() => openEntry(entries.income)}
  >
    <Row centerV height={88}>
      <Title text="本月AI精准降本增收" />
      <Arrow />
    </Row>
    <Center>
      <Amount fen={numbersOf(rootStore.ai.getFigure('aiStadiumCurrentMonthAddIncome'))('total')} room={12} />
    </Center>
  </Card>
));

const Digits = ({ value }: { value: string }) => (
  <Center width={54} height={64} borderRadius={8} color="bg">
    <Figure value={value} size={40} color="text2" />
  </Center>
);

const Separator = ({ text }: { text: string }) => (
  <Text size={28} color="text2" style={styles.mlr4}>
    {text}
  </Text>
);

function HourRangeBlock({ period }: { period: string }) {
  const { start, end, mark } = hourRange(period);
  return (
    <Row centerV>
      <Digits value={start} />
      <Separator text=":" />
      <Digits value="00" />
      <Separator text="-" />
      <Digits value={end} />
      <Separator text=":" />
      <Digits value="00" />
      {mark ? <Figure value={mark} size={26} color="text2" style={styles.ml8} /> : null}
    </Row>
  );
}

/** Today's opening hours. For an AI venue, also shows how many hours have been added to them. */
export const HoursCard = observer(() => {
  const { ai, stadium } = rootStore;
  const today = ai.getFigure('todayBusinessTime');
  const periods = today?.times.filter(Boolean).slice(0, 2) ?? [];
  const isAI = stadium.is_ai;
  const hours = isAI ? ai.getFigure('add_business_time') : numbersOf<'hours'>(today)('hours');
  return (
    <Card
      height={186}
      color="white"
      style={[styles.mt16, styles.plr24]}
      onPress={isAI ? () => openEntry(entries.hours) : undefined}
    >
      <Row centerV height={88}>
        <Title text="今日营业时间" />
        <Row style={[hours !== undefined && baseline, isAI && styles.mr8]} centerV>
          {isAI && (
            <Text size={28} color="text2" style={styles.mr8}>
              新增
            </Text>
          )}
          <Figure value={hours} unit="小时" color={isAI ? 'brandText' : 'black'} />
        </Row>
        {isAI && <Arrow />}
      </Row>
      <Row center={periods.length < 2} spread={periods.length === 2} style={styles.mt4}>
        {!today && <Skeleton width={270} height={64} />}
        {today && !periods.length && (
          <Text size={28} lineHeight={64} color="text2">
            今日暂无营业时段
          </Text>
        )}
        {periods.map((period, index) => (
          <HourRangeBlock key={index} period={period} />
        ))}
      </Row>
    </Card>
  );
});
