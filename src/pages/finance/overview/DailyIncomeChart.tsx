import { LineChart } from 'kovan-component/chart/LineChart';
import { ScrollView } from 'react-native';
import type { DayIncome } from '@/stores/finance/incomeTypes';
import { ChartToCome, NoIncome } from './ChartCard';
import { dayPoints } from './dayPoints';

const cardWidth = 718;

/** Eight days fill the card; the others come by a swipe. Without `days` it waits for them. */
export function DailyIncomeChart({ days, height }: { days?: DayIncome[]; height: number }) {
  if (!days) return <ChartToCome height={height} />;
  if (!days.length) return <NoIncome />;
  const { values, labelOf, width, domain } = dayPoints(days, cardWidth);
  const earned = days.flatMap(({ key }, index) => (values[index] ? `${key} ${values[index]}元` : []));
  return (
    <ScrollView horizontal tabIndex={0}>
      <LineChart
        width={width}
        height={height}
        domain={domain}
        ticks={domain[0] < 0 ? [0] : []}
        series={[{ values, labelOf }]}
        labels={days.map(({ key }) => key)}
        accessibilityLabel={`每日收入：${earned.join('，') || '暂无收益'}`}
      />
    </ScrollView>
  );
}
