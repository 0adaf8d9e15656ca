import { rowsOf } from 'kovan-component/list/RefreshView';
import { currentScope } from 'kovan-state/scope';
import { observer } from 'mobx-react-lite';
import { type ComponentType, use } from 'react';
import { ListCard } from '@/components/list/ListCard';
import { TotalsBar } from '@/components/list/TotalsBar';
import { useReloadOn } from '@/components/screen/useReloadOn';
import type { BillQuery } from '@/stores/orders/billQuery';
import { billService } from '@/stores/orders/billService';
import { orderEvent } from '@/stores/orders/changes';
import { BELONG_DEFAULT, BILL_VALID } from '@/stores/orders/codes';
import type { BillTotals } from '@/stores/orders/types';
import { standing } from '../detail/params';
import { DrillDown } from './DrillDownScreen';
import { type AmountField, type ListRowProps, PagedBillListItem } from './rows';

/** All in which one list of the orders behind a figure differs from the others. */
export interface BillListPreset {
  /** Its own keys, for the day or month of `date`; they replace those that all lists send. */
  query: (date?: string) => BillQuery;
  /** The order list, unless another is named. */
  service?: (query: any) => Promise<{ data: { page_list?: object[]; total_data?: BillTotals } | null }>;
  pageSize?: number;
  Row?: ComponentType<ListRowProps<any>>;
  /** Which amount a row shows. */
  amount?: AmountField | ((isAi: boolean) => AmountField);
  /** The list is about what the venue is credited, not about what its orders cost. Unrelated to `isAi`. */
  ai?: boolean;
  /** Travel to the order's own screen. */
  extParams?: object;
  /** Of the sum in the footer. */
  totalLabel?: string;
  nodataText?: string;
  loadingText?: string;
}

interface PagedBillListProps {
  list: BillListPreset;
  /** A day of the period; today without one. */
  date?: string;
  showTotal?: boolean;
  /** The footer tells the time played too. */
  showTime?: boolean;
  /** The venue is settled as an AI venue: a footer with the order amount and the transaction amount. */
  isAi?: boolean;
  onTotals?: (totals: BillTotals) => void;
}

const usual = {
  bill_status: BILL_VALID,
  is_pay: 1,
  deal_by: BELONG_DEFAULT,
  settle_type: 0,
  include_kovan_time: -1,
};

/** What a preset asks the servers for, and which amount its rows show. */
export function sourceOf(list: BillListPreset, date?: string, isAi = false) {
  const {
    service = billService.getBillList,
    pageSize = 12,
    amount = list.ai ? 'add_earning' : 'cost',
  } = list;
  const query = { pageSize, stadium_id: currentScope().venue, ...usual, ...list.query(date) };
  return {
    query,
    amount: typeof amount === 'string' ? amount : amount(isAi),
    async ask(page: number) {
      const { data } = await service({ page, ...query });
      const totals = data?.total_data;
      return { rows: rowsOf(data), totals, rowCount: totals?.total_counts };
    },
  };
}

/** The orders of the current venue that a preset selects, and what they come to. */
export const PagedBillList = observer((props: PagedBillListProps) => {
  const { list, date, showTotal, showTime, isAi = false, onTotals } = props;
  const { Row = PagedBillListItem, ai, totalLabel = '合计:', nodataText = '暂无订单' } = list;
  const { query, amount, ask } = sourceOf(list, date, isAi);
  const { isShown, onPull } = use(DrillDown);
  const params = { ...list.extParams, ...standing };

  function footer(totals: BillTotals | undefined, failed: boolean) {
    const figure = (name: keyof BillTotals) => totals && (Number(totals[name]) || 0);
    const sums = isAi
      ? [
          { label: '订单金额', fen: figure('total_cost') },
          { label: '交易金额', fen: figure('total_money') },
        ]
      : [{ label: totalLabel, fen: figure(ai ? 'total_settle' : 'total_cost') }];
    const minutes = showTime && !isAi ? figure('total_time') : 0;
    return <TotalsBar count={figure('total_counts')} minutes={minutes} sums={sums} failed={failed} />;
  }

  return (
    <ListCard
      question={query}
      load={ask}
      // An order that was changed on its own screen may belong to another tab now: all of them hear of it.
      getRef={useReloadOn(orderEvent, 'pull', isShown)}
      onPull={onPull}
      onTotals={onTotals}
      perpage={query.pageSize}
      empty={nodataText}
      loadingText={list.loadingText}
      renderItem={({ item }) => <Row item={item} amount={amount} params={params} />}
      footer={showTotal || isAi ? footer : undefined}
    />
  );
});
