/*
 * Draws two line charts and a pie chart from constant data, with no state or loading. The first
 * line chart leaves its range to the component, while the second fixes domain and ticks to include
 * negative values.
 */
import { LineChart } from 'kovan-component/chart/LineChart';
import { PieChart } from 'kovan-component/chart/PieChart';
import { Center } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';

const days = ['12.20', '12.21', '12.22', '12.23', '12.24', '12.25', '12.26'];
const income = {
  values: [1860, 920, 0, 1240, 1240, 2680, 2752],
  fill: 'brand08',
  // Zero is falsy, so the third day gets undefined instead of a label, while 920 gives '920'.
  labelOf: (value: number) => (value ? String(value) : undefined),
};
const months = [{ values: [12000, 15400] }, { values: [-2000, 4100], color: 'blue' }];
/**
 * The values add up to 100, with one empty slice among them.
 */
const sources = [
  { value: 62, color: 'brand' },
  { value: 0, color: 'pink' },
  { value: 25, color: 'blue' },
  { value: 13, color: 'success' },
];

export const Charts = () => (
  <Center>
    <LineChart accessibilityLabel="日收入情况" series={[income]} labels={days} />
    <LineChart
      accessibilityLabel="收入与净利润"
      series={months}
      labels={['10月', '11月']}
      domain={[-4000, 16000]}
      ticks={[-4000, 0, 8000, 16000]}
    />
    <PieChart accessibilityLabel="收入分析" slices={sources}>
      <Text size={36} bold color="black">
        12846
      </Text>
    </PieChart>
  </Center>
);
