import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import type { ComponentProps, ReactNode } from 'react';
import { TotalsBar } from '@/components/list/TotalsBar';
import {
  type CardSaleOrderRow,
  type SalePage,
  type SaleQuery,
  saleService,
} from '@/stores/orders/saleService';
import { pageParams } from '../list/billListParams';
import { OrderList } from '../list/OrderList';
import { VipRechargeItem } from './VipRechargeItem';

interface SummaryProps {
  text: string;
  /** Buttons at the right end of the bar. */
  children?: ReactNode;
}

const VipRechargeSummary = observer(
  ({ page, text, ...bar }: SummaryProps & { page?: SalePage; failed: boolean }) => {
    const fen = page && (page.total_fee ?? 0);
    const labels = rootStore.ai.isAi ? ['订单金额', '交易金额'] : [text];
    return (
      <TotalsBar {...bar} count={page && (page.total ?? 0)} sums={labels.map((label) => ({ label, fen }))} />
    );
  },
);

interface VipRechargeListProps extends Pick<ComponentProps<typeof OrderList>, 'empty' | 'renderHeader'> {
  query: SaleQuery;
  /** Changes with every submitted search, so that the list reloads even if `query` stays the same. */
  submitCount?: number;
  /** Whether to list the purchases of a single player. */
  single?: boolean;
  /** The totals below the list. If omitted, none are shown. */
  summary?: SummaryProps;
  isShown?: boolean;
  isBlank?: boolean;
}

const perpage = 10;

export function VipRechargeList({ query, submitCount, single, summary, ...list }: VipRechargeListProps) {
  const send = single ? saleService.getSalesOfPlayer : saleService.getSales;
  return (
    <OrderList<SalePage, CardSaleOrderRow>
      {...list}
      queryKey={[query, submitCount]}
      perpage={perpage}
      requestPage={(page) => send({ ...pageParams(page, perpage), ...query })}
      renderItem={({ item }) => <VipRechargeItem item={item} />}
      totals={summary && ((page, failed) => <VipRechargeSummary {...summary} page={page} failed={failed} />)}
    />
  );
}
