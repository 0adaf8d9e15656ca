import type { ListSettings } from 'kovan-component/list/PagedList';
import { type RefreshViewProps, rowsOf } from 'kovan-component/list/RefreshView';
import type { ReactNode } from 'react';
import { ListCard } from '@/components/list/ListCard';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { orderEvent } from '@/stores/orders/changes';
import type { BillTotals } from '@/stores/orders/types';

interface Counted {
  total_data?: BillTotals;
  total?: number;
}

interface OrderListProps<Page, Row>
  extends Pick<ListSettings<Row>, 'question' | 'perpage' | 'renderItem'>,
    Pick<RefreshViewProps<Row>, 'empty' | 'renderHeader'> {
  ask: (page: number) => Promise<{ data?: Page | null }>;
  /** The bar under the list. It gets the newest page of this question, nothing while there is none. */
  totals?: (page: Partial<Page> | undefined, failed: boolean) => ReactNode;
  /** No: its page of a pager is out of sight. */
  isShown?: boolean;
  /** The rows are lines on one white card. */
  onWhite?: boolean;
  /** Nothing was asked for yet, so nothing is missing. */
  isBlank?: boolean;
  loadingText?: string;
}

/** Orders or card sales page by page. It follows every change of an order. */
export function OrderList<Page extends Counted, Row>(props: OrderListProps<Page, Row>) {
  const { ask, totals, isShown, onWhite, isBlank, ...list } = props;
  async function load(page: number) {
    const { data } = await ask(page);
    return {
      rows: rowsOf(data),
      totals: data ?? {},
      rowCount: data?.total_data?.total_counts ?? data?.total,
    };
  }
  return (
    <ListCard<Row, Partial<Page>>
      empty="暂无订单"
      {...list}
      bare={!onWhite}
      load={load}
      getRef={useReloadOn(orderEvent, 'pull', isShown)}
      diffHeight={300}
      renderEmpty={isBlank ? false : undefined}
      footer={totals}
    />
  );
}
