import { Box } from 'kovan-component/Box';
import { PieChart } from 'kovan-component/chart/PieChart';
import { Center, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle } from 'kovan-style/style';
import { toYuan } from 'kovan-util/money';
import { Figure } from '@/components/Amount';
import type { IncomeSource, IncomeSources } from '@/stores/finance/incomeTypes';
import { ChartPlaceholder, NoIncome } from './ChartCard';

const size = 300;

const styles = createStyle({
  row: { paddingHorizontal: 32, gap: 40 },
  legend: { gap: 16 },
  mark: { marginTop: 13, marginRight: 12 },
});

const LegendEntry = ({ source: { key, rate, value, color } }: { source: IncomeSource }) => (
  <Row>
    <Box width={14} height={14} color={color} style={styles.mark} />
    <Column flex>
      <Text size={28} lineHeight={40} color="black">
        {key} {Number(rate) || 0}%
      </Text>
      <Text size={26} lineHeight={36} color="text2">
        {Number(value) || 0}元
      </Text>
    </Column>
  </Row>
);

/**
 * Pie chart of the sources of income. The legend also names sources that brought in nothing. Shows a
 * placeholder while `sources` is `undefined`.
 */
export function IncomePieChart({ sources }: { sources?: IncomeSources }) {
  if (!sources) return <ChartPlaceholder height={size} />;
  const items = sources.items ?? [];
  const total = toYuan(sources.total_money);
  const slices = items
    .filter(({ value }) => Number(value) > 0)
    .map(({ rate, color }) => ({ value: Number(rate) || 0, color }));
  return (
    <Row center style={styles.row}>
      <Center width={size} height={size}>
        {slices.length ? (
          <PieChart size={size} slices={slices} accessibilityLabel={`收入占比，合计${total}元`}>
            <Figure value={total} room={6} />
          </PieChart>
        ) : (
          <NoIncome />
        )}
      </Center>
      {items.length > 0 && (
        <Column flex style={styles.legend}>
          {items.map((source, index) => (
            <LegendEntry key={index} source={source} />
          ))}
        </Column>
      )}
    </Row>
  );
}
