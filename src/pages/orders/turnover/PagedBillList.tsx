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
import { reloadOnCancelParams } from '../detail/params';
import { DrillDownContext } from './DrillDownScreen';
import { type AmountField, type ListRowProps, PagedBillListItem } from './rows';

/** Settings for a list of the orders that make up an amount. */
export interface BillListPreset {
  /** Returns the query fields for the day or month that contains `date`. They override `commonQuery`. */
  query: (date?: string) => BillQuery;
  /** Loads a page. Defaults to the request for the order list. */
  service?: (query: any) => Promise<{ data: { page_list?: object[]; total_data?: BillTotals } | null }>;
  pageSize?: number;
  Row?: ComponentType<ListRowProps<any>>;
  /** The order field that holds the amount shown in a row. May depend on `isAi`. */
  amount?: AmountField | ((isAi: boolean) => AmountField);
  /** Whether to show the amounts credited to the venue instead of the orders' prices. Unrelated to `isAi`. */
  ai?: boolean;
  /** Additional parameters for the order's page. */
  extParams?: object;
  /** Label of the sum in the footer. */
  totalLabel?: string;
  nodataText?: string;
  loadingText?: string;
}

interface PagedBillListProps {
  list: BillListPreset;
  /** Any day of the period. Defaults to today. */
  date?: string;
  showTotal?: boolean;
  /** Whether the footer also shows the total time played. */
  showTime?: boolean;
  /**
   * Whether the venue is paid by monthly statement. If so, the footer shows the order amount and the
   * transaction amount.
   */
  isAi?: boolean;
  onTotals?: (totals: BillTotals) => void;
}

const commonQuery = {
  bill_status: BILL_VALID,
  is_pay: 1,
  deal_by: BELONG_DEFAULT,
  settle_type: 0,
  include_kovan_time: -1,
};

/** Returns a preset's query, the function that loads its pages, and the amount field that its rows show. */
export function resolvePreset(list: BillListPreset, date?: string, isAi = false) {
  const {
    service = billService.getBillList,
    pageSize = 12,
    amount = list.ai ? 'add_earning' : 'cost',
  } = list;
  const query = { pageSize, stadium_id: currentScope().venue, ...commonQuery, ...list.query(date) };
  return {
    query,
    amount: typeof amount === 'string' ? amount : amount(isAi),
    async requestPage(page: number) {
      const { data } = await service({ page, ...query });
      const totals = data?.total_data;
      return { rows: rowsOf(data), totals, rowCount: totals?.total_counts };
    },
  };
}

/** Lists the current venue's orders that match a preset, with optional totals below. */
export const PagedBillList = observer((props: PagedBillListProps) => {
  const { list, date, showTotal, showTime, isAi = false, onTotals } = props;
  const { Row = PagedBillListItem, ai, totalLabel = '合计:', nodataText = '暂无订单' } = list;
  const { query, amount, requestPage } = resolvePreset(list, date, isAi);
  const { isShown, onPull } = use(DrillDownContext);
  const params = { ...list.extParams, ...reloadOnCancelParams };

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
      queryKey={query}
      load={requestPage}
      // Reload the lists of all tabs: after a change, an order may belong to another tab.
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
