import { Loading } from 'kovan-component/states';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { useAnswer } from 'kovan-state/useAnswer';
import { today } from 'kovan-util/clock';
import { useState } from 'react';
import { FillingCard } from '@/components/ListCard';
import { incomeService } from '@/stores/home/incomeService';
import { validOfMonth } from '@/stores/orders/periods';
import { DrillDownScreen } from '../turnover/DrillDownScreen';
import { type BillListPreset, PagedBillList } from '../turnover/PagedBillList';
import { allTime, incomeLists } from './lists';

const { MonthUnEndBillList, MonthEndBillList, UnEndBillList, EndBillList, MonthCardSaleList } = incomeLists;

const views = {
  month: { periodOf: validOfMonth, unfinished: MonthUnEndBillList, finished: MonthEndBillList },
  allTime: { periodOf: allTime, unfinished: UnEndBillList, finished: EndBillList },
};

type Head = Pick<Parameters<typeof DrillDownScreen>[0], 'fen' | 'dateLine'>;

type ViewProps = Head & { view: (typeof views)['month']; date: string };

/** One of these orders may be cancelled from here: the figure that led here is then asked for anew. */
function useHeadline(name: 'settled_money' | 'money', given?: number) {
  const [newer, setNewer] = useState<number>();
  async function reload() {
    const { ai } = rootStore;
    if (await ai.fetchStatisticsSettlement()) setNewer(Number(ai.settlement[name]) || 0);
  }
  return { fen: newer ?? given, reload };
}

function Unfinished({ view, date, fen, dateLine }: ViewProps) {
  const headline = useHeadline('settled_money', fen);
  return (
    <DrillDownScreen fen={headline.fen} dateLine={dateLine} onReload={headline.reload}>
      <PagedBillList list={view.unfinished} date={date} showTotal />
    </DrillDownScreen>
  );
}

function Finished({ view, date, fen, dateLine }: ViewProps) {
  const headline = useHeadline('money', fen);
  const period = view.periodOf(date);
  const { data, isAnswered, failure, reload } = useAnswer(
    () => incomeService.getReceiptSummary({ stadium_id: currentScope().venue, ...period }),
    [period],
    { quiet: true },
  );
  const isKnown = data !== undefined;
  const tab = (index: number, label: string, list: BillListPreset) => ({
    label,
    ...(isKnown && {
      fen: Number(data?.[index]?.total_settle) || 0,
      count: Number(data?.[index]?.total_counts) || 0,
    }),
    body: isAnswered ? (
      <PagedBillList {...{ list, date }} />
    ) : (
      <FillingCard>
        <Loading text="数据加载中" />
      </FillingCard>
    ),
  });
  return (
    <DrillDownScreen
      isPast
      fen={headline.fen}
      dateLine={dateLine}
      failure={failure}
      onReload={() => Promise.all([reload(), headline.reload()])}
      tabs={[tab(0, '订场订单', view.finished), tab(1, '会员卡销售', MonthCardSaleList)]}
    />
  );
}

/** The orders behind an amount that has come through the platform: of this month, or of all time. */
export default function ReceivePage({ route }: ScreenProps<{ total_fee: number; isEnd: boolean }>) {
  const { total_fee, isEnd } = getParams({ route });
  const date = today();
  const isOfMonth = route.name === 'CurrenMonthReceivePage';
  const view = isOfMonth ? views.month : views.allTime;
  const head = {
    fen: Number(total_fee) || 0,
    dateLine: isOfMonth ? { date, useMonth: true, monthFormat: 'YYYY.MM' } : null,
  };
  // A link gives it as a text.
  const Orders = String(isEnd) === 'true' ? Finished : Unfinished;
  return <Orders {...{ ...head, view, date }} />;
}
