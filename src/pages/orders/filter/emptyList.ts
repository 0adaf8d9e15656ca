import type { Empty } from 'kovan-component/states';
import type { ComponentProps } from 'react';
import type { BillFilter } from '@/stores/orders/BillFilter';

type Blank = Omit<ComponentProps<typeof Empty>, 'style'>;

/** In place of the orders that a search or a filter hasn't found. */
export const noneFound = (hint: string): Blank => ({ text: '没有符合条件的订单', hint });

/** For a list under its filter. `action` leads to a first order. */
export const emptyUnder = (filter: BillFilter, action?: Blank['action']): Blank =>
  filter.isAsOpened ? { text: '暂无订单', hint: filter.chosenText, action } : noneFound(filter.chosenText);
