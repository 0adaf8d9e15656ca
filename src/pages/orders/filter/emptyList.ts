import type { Empty } from 'kovan-component/states';
import type { ComponentProps } from 'react';
import type { BillFilter } from '@/stores/orders/BillFilter';
import { allTime } from '@/stores/orders/presets';

type EmptyProps = Omit<ComponentProps<typeof Empty>, 'style'>;

/** Returns what to show when a search or filter has found no orders. */
export const noResults = (hint: string): EmptyProps => ({ text: '没有符合条件的订单', hint });

/**
 * Returns the message for an empty list with a filter bar. `action` is a button for adding a first order. It
 * is only shown while the filters are unchanged.
 */
export function emptyStateOf(filter: BillFilter, action?: EmptyProps['action']): EmptyProps {
  const { isUnchanged, filterSummary, time, showAllTime } = filter;
  if (isUnchanged) return { text: '暂无订单', hint: filterSummary, action };
  // Offer to search orders of all dates: the one that the manager is looking for may be from last month.
  const allTimeAction = { text: '查看全部时间', onPress: showAllTime };
  return { ...noResults(filterSummary), action: time === allTime ? undefined : allTimeAction };
}
