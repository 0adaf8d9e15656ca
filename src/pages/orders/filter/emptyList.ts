import type { Empty } from 'kovan-component/states';
import type { ComponentProps } from 'react';
import type { BillFilter } from '@/stores/orders/BillFilter';
import { ofAllTime } from '@/stores/orders/presets';

type Blank = Omit<ComponentProps<typeof Empty>, 'style'>;

/** In place of the orders that a search or a filter hasn't found. */
export const noneFound = (hint: string): Blank => ({ text: '没有符合条件的订单', hint });

/** For a list under its filter. `action` leads to a first order. */
export function emptyUnder(filter: BillFilter, action?: Blank['action']): Blank {
  const { isAsOpened, chosenText, time, showAllTime } = filter;
  if (isAsOpened) return { text: '暂无订单', hint: chosenText, action };
  // The order that is looked for may be one of last month.
  const wider = { text: '查看全部时间', onPress: showAllTime };
  return { ...noneFound(chosenText), action: time === ofAllTime ? undefined : wider };
}
