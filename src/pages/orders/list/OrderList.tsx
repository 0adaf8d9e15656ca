import type { ListSettings } from 'kovan-component/list/PagedList';
import { type RefreshViewProps, rowsOf } from 'kovan-component/list/RefreshView';
import type { ReactNode } from 'react';
import { ListCard } from '@/components/list/ListCard';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { orderEvent } from '@/stores/orders/changes';
import type { BillTotals } from '@/stores/orders/types';

interface PageWithTotals {
  total_data?: BillTotals;
  total?: number;
}

interface OrderListProps<Page, Row>
  extends Pick<ListSettings<Row>, 'queryKey' | 'perpage' | 'renderItem'>,
    Pick<RefreshViewProps<Row>, 'empty' | 'renderHeader'> {
  requestPage: (page: number) => Promise<{ data?: Page | null }>;
  /**
   * Renders the bar below the list. `page` is the latest page that has loaded for the current query, or
   * `undefined` until there is one.
   */
  totals?: (page: Partial<Page> | undefined, failed: boolean) => ReactNode;
  /** False while the pager shows another page. Reloads then wait until this list is shown again. */
  isShown?: boolean;
  /** Whether the rows are lines on a single white card instead of being cards themselves. */
  hasWhiteCard?: boolean;
  /** Whether no search text has been entered yet. Hides the message for an empty list. */
  isBlank?: boolean;
  loadingText?: string;
}

/** Paged list of orders or card sales. Reloads when an order changes. */
export function OrderList<Page extends PageWithTotals, Row>(props: OrderListProps<Page, Row>) {
  const { requestPage, totals, isShown, hasWhiteCard, isBlank, ...list } = props;
  async function load(page: number) {
    const { data } = await requestPage(page);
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
      withoutCard={!hasWhiteCard}
      load={load}
      getRef={useReloadOn(orderEvent, 'pull', isShown)}
      diffHeight={300}
      renderEmpty={isBlank ? false : undefined}
      footer={totals}
    />
  );
}
