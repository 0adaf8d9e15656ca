import { LineChart } from 'kovan-component/chart/LineChart';
import { ScrollView } from 'react-native';
import type { DayIncome } from '@/stores/finance/incomeTypes';
import { ChartPlaceholder, NoIncome } from './ChartCard';
import { dayPoints } from './dayPoints';

const cardWidth = 718;

/**
 * Line chart of the daily income. Eight days fill the card, and the others are reached by scrolling. Shows a
 * placeholder while `days` is `undefined`.
 */
export function DailyIncomeChart({ days, height }: { days?: DayIncome[]; height: number }) {
  if (!days) return <ChartPlaceholder height={height} />;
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
