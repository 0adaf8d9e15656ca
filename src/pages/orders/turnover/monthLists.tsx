/*
 * Builds the screens that list a month's days for three of the home screen's amounts. `monthList`
 * binds a kind to its request and its day's page; the `load` inside it fetches one page of a month
 * and turns the answer into rows with `dayRows`, while `PeriodList` decides when to call it.
 */
import type { ScreenProps } from 'kovan-state/navigator';
import type { RouteName } from 'kovan-state/routes';
import { currentScope } from 'kovan-state/scope';
import type { ComponentType } from 'react';
import { turnoverService } from '@/stores/home/turnoverService';
import { dayRows } from './days';
import { type FigureFields, kinds, type TurnoverKind } from './kinds';
import { PeriodList } from './PeriodList';

interface MonthList {
  request: typeof turnoverService.getManualMonth;
  dayRoute: RouteName;
  /** The fields of a day's total, if the server sends one. */
  total?: FigureFields;
  loadMore?: boolean;
}

function monthList(kind: TurnoverKind, { request, dayRoute, total, loadMore }: MonthList) {
  // A month's rows use the `past` field names. For `manual` the unpaid amount is `unpay_money`
  // here but `manual_unpaid` in today's data, so passing `today` would make every sum 0.
  const parts = kind.parts.map(({ past }) => past);
  async function load(month: string, page: number) {
    // The venue is read on each request, not when the screen is built, because `monthList` runs
    // once, when the module loads.
    const { data } = await request({ page, month, stadium_id: currentScope().venue });
    return { rows: dayRows(data, parts, total) };
  }
  return ({ navigation }: ScreenProps) => (
    <PeriodList
      unit="month"
      load={load}
      loadMore={loadMore}
      dateOf={({ d }) => d}
      onOpen={(row) => navigation.navigate(dayRoute, row)}
    />
  );
}

export const monthLists: Record<
  'ManualBillList' | 'TodayPlayBillList' | 'VipCardPayBillList',
  ComponentType<ScreenProps>
> = {
  ManualBillList: monthList(kinds.manual, {
    request: turnoverService.getManualMonth,
    dayRoute: 'TodayManualBillWithDate',
    loadMore: true,
  }),
  TodayPlayBillList: monthList(kinds.play, {
    request: turnoverService.getPlayMonth,
    dayRoute: 'TodayPlayBillWithDate',
    total: kinds.play.total,
  }),
  VipCardPayBillList: monthList(kinds.card, {
    request: turnoverService.getCardPayMonth,
    dayRoute: 'TodayVipCardPayBillWithDate',
  }),
};
