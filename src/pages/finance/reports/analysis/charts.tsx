import { LineChart, type LineChartProps } from 'kovan-component/chart/LineChart';
import { Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import type { FigureValue } from '@/stores/finance/aiBusinessReport';
import { countTicks, moneyTicks } from './scales';

const styles = createStyle({ legend: { gap: 12 } });

type Units = [values: string, labels: string];

const Chart = ({ units, ticks, ...chart }: LineChartProps & { units: Units; ticks: number[] }) => (
  <Column>
    <Text size={24} color="text2">
      单位({units[0]})
    </Text>
    <LineChart {...chart} width={654} ticks={ticks} domain={[ticks[0], ticks[ticks.length - 1]]} />
    <Text right size={24} color="text2">
      单位({units[1]})
    </Text>
  </Column>
);

const LegendItem = ({ color, name }: { color: string; name: string }) => (
  <Row centerV style={[styles.legend, styles.mr32]}>
    <Column width={20} height={20} borderRadius={10} color={color} />
    <Text size={26} color="text2">
      {name}
    </Text>
  </Row>
);

export const MonthLegend = () => (
  <Row>
    <LegendItem color="#9DBCFB" name="营业收入" />
    <LegendItem color="#9CE8CA" name="净利润" />
  </Row>
);

/**
 * Compares the report's month with the previous one, which comes first in each array. `income` and `profit`
 * are in fen.
 */
export function MonthCompareChart({
  months,
  ...fen
}: {
  months: string[];
  income: unknown[];
  profit: unknown[];
}) {
  const [income, profit] = [fen.income, fen.profit].map((pair) =>
    pair.map((one) => (Number(one) || 0) / 100),
  );
  const ticks = moneyTicks([...income, ...profit]);
  // Fills the area of a loss from 0: filled from the bottom of the chart, it would look like a profit.
  const base = profit.map(() => Math.max(0, ticks[0]));
  return (
    <Chart
      accessibilityLabel={`${months.join('和')}的营业收入与净利润`}
      units={['元', '月']}
      height={300}
      labels={months}
      ticks={ticks}
      series={[
        { values: profit, base, color: 'rgba(90, 216, 166, 1)', fill: 'rgba(90, 216, 166, 0.2)' },
        {
          values: income,
          base: profit.map((one) => Math.max(0, one)),
          color: 'rgba(24, 144, 255, 1)',
          fill: 'rgba(91, 143, 249, 0.2)',
        },
      ]}
    />
  );
}

interface CountLineChartProps {
  name: string;
  data?: FigureValue[] | null;
  height?: number;
  /** If true, the points are hours, labelled from 0. By default, they are days, labelled from 1. */
  byHour?: boolean;
}

export function CountLineChart({ name, data, height = 330, byHour }: CountLineChartProps) {
  const values = (data ?? []).map((count) => Number(count) || 0);
  return (
    <Chart
      accessibilityLabel={name}
      units={['单', byHour ? '小时' : '天']}
      height={height}
      labels={values.map((_, index) => String(byHour ? index : index + 1))}
      labelSize={byHour ? 18 : 14}
      ticks={countTicks(values)}
      series={[{ values, color: '#5B8FF9', hidesDots: true }]}
    />
  );
}
