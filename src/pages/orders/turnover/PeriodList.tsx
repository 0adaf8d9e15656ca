import { useIsFocused } from '@react-navigation/native';
import { Box } from 'kovan-component/Box';
import { CustomItem } from 'kovan-component/item';
import type { PagedList } from 'kovan-component/list/RefreshView';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { currentScope } from 'kovan-state/scope';
import { createStyle } from 'kovan-style/style';
import { dayjs, today } from 'kovan-util/clock';
import { timeIn } from 'kovan-util/date';
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { ListCard } from '@/components/list/ListCard';
import { PeriodButton } from '@/components/list/PeriodButton';
import { TotalsBar } from '@/components/list/TotalsBar';
import { RowAmount } from '@/components/list/TwoLineRow';
import { useOnEvent } from '@/components/screen/useReloadOn';
import { orderEvent } from '@/stores/orders/changes';
import type { OpenedRow } from './useOpenedRow';

/** A day of a month, or a month of a year. */
export interface PeriodRow {
  total_fee: number;
  total_count?: number;
}

interface PeriodListProps<Row> {
  /** What is chosen; the rows are its days, or its months. */
  unit: keyof typeof units;
  /** For a month "YYYY-MM" or a year "YYYY". The footer sums the rows, or else those named as `counted`. */
  load: (period: string, page: number) => Promise<{ rows: Row[]; counted?: PeriodRow[] }>;
  /** A row's day or month, "YYYY-MM-DD". */
  dateOf: (row: Row) => string;
  /** Gets the parameters for the row's page. */
  onOpen: (params: OpenedRow<Row>) => unknown;
  /** Says under the rows that they are all. */
  loadMore?: boolean;
  loadingText?: string;
}

const units = {
  month: {
    form: 'YYYY-MM',
    lead: (month: string) => `${Number(month.slice(5))}月`,
    rowForm: 'YYYY年MM月DD日',
  },
  year: {
    form: 'YYYY',
    lead: (year: string) => `${year}年`,
    rowForm: 'MM月',
  },
};

const styles = createStyle({
  count: { minWidth: 96 },
});

const sumOf = (rows: PeriodRow[], name: keyof PeriodRow) =>
  rows.reduce((sum, row) => sum + (Number(row[name]) || 0), 0);

/** The screen that lists a figure day by day for a month, or month by month for a year. */
export const PeriodList = observer(<Row extends PeriodRow>(props: PeriodListProps<Row>) => {
  const { unit, dateOf, onOpen, loadMore = false, loadingText } = props;
  const { form, lead, rowForm } = units[unit];
  const counts = unit === 'month';
  // Until another one is chosen it goes with the month, or the year.
  const [chosen, setChosen] = useState<string>();
  const period = chosen ?? dayjs(today()).format(form);
  const list = useRef<PagedList<Row>>(null);
  // The phone may have slept since the last day that it lists.
  useOnEvent(orderEvent, () => list.current?.pull(), useIsFocused());

  const choose = (tapped: string) => (tapped === period ? list.current?.pull() : setChosen(tapped));

  async function load(page: number) {
    const { rows, counted = rows } = await props.load(period, page);
    return { rows, totals: { fen: sumOf(counted, 'total_fee'), count: sumOf(counted, 'total_count') } };
  }

  async function reread(date: string) {
    const rows = list.current!;
    if (!(await rows.pull())) throw rows.failure;
    return rows.list.find((row) => dateOf(row) === date);
  }

  return (
    <SafeView>
      <PeriodButton unit={unit} period={period} onChange={choose} />
      <ListCard
        question={[currentScope().venue, period]}
        load={load}
        loadMore={loadMore}
        loadingText={loadingText}
        perpage={40}
        empty="暂无资料"
        getRef={(rows) => {
          list.current = rows;
        }}
        renderItem={({ item }) => (
          <CustomItem
            divide
            next={<Icons name="arrow_right" size={28} color="hint" />}
            label={timeIn(rowForm, dateOf(item))}
            value={
              <Box row centerV>
                <RowAmount fen={Number(item.total_fee)} />
                {counts && (
                  <Text right size={28} color="text2" style={styles.count}>
                    {` ${item.total_count ?? 0}单`}
                  </Text>
                )}
              </Box>
            }
            onPress={() => onOpen({ income: item, reread: () => reread(dateOf(item)) })}
          />
        )}
        footer={(totals, failed) => (
          <TotalsBar
            lead={lead(period)}
            {...(counts && { count: totals?.count })}
            sums={[{ label: '合计:', fen: totals?.fen }]}
            failed={failed}
          />
        )}
      />
    </SafeView>
  );
});
