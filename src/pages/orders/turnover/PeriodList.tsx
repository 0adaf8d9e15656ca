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
import { formatTime } from 'kovan-util/date';
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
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
  /** The type of period that the manager chooses. A month is listed by day, a year by month. */
  unit: keyof typeof units;
  /**
   * Loads a month ("YYYY-MM") or a year ("YYYY"). The footer shows the sum of `counted` or, if it is omitted,
   * of `rows`.
   */
  load: (period: string, page: number) => Promise<{ rows: Row[]; counted?: PeriodRow[] }>;
  /** Returns a row's day, or any day of its month, as "YYYY-MM-DD". */
  dateOf: (row: Row) => string;
  /** Called when a row is tapped, with the parameters for its page. */
  onOpen: (params: OpenedRow<Row>) => unknown;
  /**
   * Whether to show a note at the end of the list once all rows have loaded. Despite the name, no more rows
   * are ever loaded: a month or year fits on one page.
   */
  loadMore?: boolean;
  loadingText?: string;
}

const units = {
  month: {
    format: 'YYYY-MM',
    prefixOf: (month: string) => `${Number(month.slice(5))}月`,
    rowFormat: 'YYYY年MM月DD日',
  },
  year: {
    format: 'YYYY',
    prefixOf: (year: string) => `${year}年`,
    rowFormat: 'MM月',
  },
};

const styles = createStyle({
  count: { minWidth: 96 },
});

const sumOf = (rows: PeriodRow[], name: keyof PeriodRow) =>
  rows.reduce((sum, row) => sum + (Number(row[name]) || 0), 0);

/** Screen that lists an amount for each day of a month, or for each month of a year. */
export const PeriodList = observer(<Row extends PeriodRow>(props: PeriodListProps<Row>) => {
  const { unit, dateOf, onOpen, loadMore = false, loadingText } = props;
  const { format, prefixOf, rowFormat } = units[unit];
  const counts = unit === 'month';
  // `undefined` until the manager chooses a period. Until then, the list follows the current month or year.
  const [chosen, setChosen] = useState<string>();
  const period = chosen ?? dayjs(today()).format(format);
  const list = useRef<PagedList<Row>>(null);
  // Reload when orders have changed. The event also fires when the app returns to the foreground after a
  // pause: the list may then lack the latest days.
  useOnEvent(orderEvent, () => list.current?.pull(), useIsFocused());
  // Reload when the next day begins. The date isn't part of `queryKey`, because that would first remove all
  // rows: a manager who returns in the morning without a connection would see none.
  useEffect(() => reaction(today, () => list.current?.pull()), []);

  const choose = (tapped: string) => (tapped === period ? list.current?.pull() : setChosen(tapped));

  async function load(page: number) {
    const { rows, counted = rows } = await props.load(period, page);
    return { rows, totals: { fen: sumOf(counted, 'total_fee'), count: sumOf(counted, 'total_count') } };
  }

  async function reloadRow(date: string) {
    const rows = list.current!;
    if (!(await rows.pull())) throw rows.failure;
    return rows.list.find((row) => dateOf(row) === date);
  }

  return (
    <SafeView>
      <PeriodButton unit={unit} period={period} onChange={choose} />
      <ListCard
        queryKey={[currentScope().venue, period]}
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
            label={formatTime(rowFormat, dateOf(item))}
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
            onPress={() => onOpen({ income: item, reloadRow: () => reloadRow(dateOf(item)) })}
          />
        )}
        footer={(totals, failed) => (
          <TotalsBar
            prefix={prefixOf(period)}
            {...(counts && { count: totals?.count })}
            sums={[{ label: '合计:', fen: totals?.fen }]}
            failed={failed}
          />
        )}
      />
    </SafeView>
  );
});
