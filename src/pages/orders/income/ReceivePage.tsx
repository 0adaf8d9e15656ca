import { Loading } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { currentScope } from 'kovan-state/scope';
import { useRequest } from 'kovan-state/useRequest';
import { today } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FullHeightCard } from '@/components/list/ListCard';
import { incomeService } from '@/stores/home/incomeService';
import { validOfMonth } from '@/stores/orders/periods';
import type { BillTotals } from '@/stores/orders/types';
import { DrillDownScreen } from '../turnover/DrillDownScreen';
import { type BillListPreset, PagedBillList } from '../turnover/PagedBillList';
import { incomeLists, validOfAllTime } from './lists';

const views = {
  month: {
    periodOf: validOfMonth,
    unfinished: incomeLists.MonthUnEndBillList,
    finished: incomeLists.MonthEndBillList,
    sales: incomeLists.MonthCardSaleList,
  },
  allTime: {
    periodOf: validOfAllTime,
    unfinished: incomeLists.UnEndBillList,
    finished: incomeLists.EndBillList,
    sales: incomeLists.CardSaleList,
  },
};

type HeadProps = Pick<Parameters<typeof DrillDownScreen>[0], 'fen' | 'dateLine'>;

/** `fen` is the amount that was tapped to open this page. It is shown until the orders are loaded. */
type ViewProps = HeadProps & { view: (typeof views)['month']; date: string };

const settledOf = (totals?: BillTotals | null) => Number(totals?.total_settle) || 0;

function Unfinished({ view, date, fen, dateLine }: ViewProps) {
  const [totals, setTotals] = useState<BillTotals>();
  return (
    <DrillDownScreen fen={totals ? settledOf(totals) : fen} dateLine={dateLine}>
      <PagedBillList list={view.unfinished} date={date} showTotal onTotals={setTotals} />
    </DrillDownScreen>
  );
}

function Finished({ view, date, fen, dateLine }: ViewProps) {
  const period = view.periodOf(date);
  const { data, isAnswered, failure, reload } = useRequest(
    () => incomeService.getReceiptSummary({ stadium_id: currentScope().venue, ...period }),
    [period],
    { quiet: true },
  );
  const isLoaded = data !== undefined;
  const tab = (index: number, label: string, list: BillListPreset) => ({
    label,
    ...(isLoaded && {
      fen: settledOf(data?.[index]),
      count: Number(data?.[index]?.total_counts) || 0,
    }),
    body: isAnswered ? (
      <PagedBillList list={list} date={date} />
    ) : (
      <FullHeightCard>
        <Loading text="数据加载中" />
      </FullHeightCard>
    ),
  });
  return (
    <DrillDownScreen
      fen={isLoaded ? settledOf(data?.[0]) + settledOf(data?.[1]) : fen}
      dateLine={dateLine}
      failure={failure}
      onReload={reload}
      tabs={[tab(0, '订场订单', view.finished), tab(1, '会员卡销售', view.sales)]}
    />
  );
}

/**
 * Shows the orders that make up an amount received through the platform, either of the current month or of
 * all time.
 */
export default observer(function ReceivePage({ route }: ScreenProps<{ total_fee: number; isEnd: boolean }>) {
  const { total_fee, isEnd } = getParams({ route });
  const date = today();
  const isOfMonth = route.name === 'CurrenMonthReceivePage';
  const view = isOfMonth ? views.month : views.allTime;
  const headProps = {
    fen: total_fee === undefined ? undefined : Number(total_fee) || 0,
    dateLine: isOfMonth ? { date, useMonth: true, monthFormat: 'YYYY.MM' } : null,
  };
  // `isEnd` is a string if a link opened the page.
  const Orders = String(isEnd) === 'true' ? Finished : Unfinished;
  return <Orders {...headProps} view={view} date={date} />;
});
