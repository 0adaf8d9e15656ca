import type { RouteName } from 'kovan-state/routes';
import { type ModuleLoader, type PageOptions, page } from '@/components/screen/page';
import type { dayPages } from './dayPages';
import type { DayRow } from './days';
import type { monthLists } from './monthLists';
import type { OpenedRow } from './useOpenedRow';
import { withListButton } from './withListButton';

const day = (name: keyof typeof dayPages) => async () => ({
  default: (await import('./dayPages')).dayPages[name],
});
const month = (name: keyof typeof monthLists) => async () => ({
  default: (await import('./monthLists')).monthLists[name],
});

/**
 * Like `page`, but the header shows `title` even if the screen was opened with a `title` parameter: that one
 * isn't meant for the header.
 */
export const line = <Params extends object>(load: ModuleLoader, title: string, options?: PageOptions) =>
  page<Params>(load, title, {
    guard: true,
    label: `首页 - ${title}`,
    header: { fixedTitle: true },
    ...options,
  });

/**
 * Options for the page of a day or month in `list`. The page gets its amounts from the list, so a link to the
 * page opens the list instead.
 */
export const onlyFromList = (list: string): PageOptions => ({ step: true, instead: () => list as RouteName });

const key = 'stadium-addbill';

/**
 * Routes that open from today's amounts on the home screen: the orders that make up each amount, and the same
 * amounts for earlier days.
 */
export const turnoverRoutes = {
  TodayIncome: line(day('TodayIncome'), '实收金额', {
    header: withListButton('ActualReceiveList', ({ title }) => ({
      title: title === '交易金额' ? '交易金额列表' : '',
    })),
  }),
  TodayIncomeWithDate: line<OpenedRow<DayRow>>(
    day('TodayIncomeWithDate'),
    '实收金额',
    onlyFromList('ActualReceiveList'),
  ),

  TodayManualBill: line(day('TodayManualBill'), '手动添加订场', {
    key,
    header: withListButton('ManualBillList'),
  }),
  ManualBillList: line(month('ManualBillList'), '手动添加订场列表', { key }),
  TodayManualBillWithDate: line<OpenedRow<DayRow>>(day('TodayManualBillWithDate'), '手动添加订场', {
    key,
    ...onlyFromList('ManualBillList'),
  }),

  TodayPlayBill: line(day('TodayPlayBill'), '今日打球订单', { header: withListButton('TodayPlayBillList') }),
  TodayPlayBillList: line(month('TodayPlayBillList'), '当日打球订单列表'),
  TodayPlayBillWithDate: line<OpenedRow<DayRow>>(day('TodayPlayBillWithDate'), '当日打球订单', {
    label: '首页 - 今日打球订单',
    ...onlyFromList('TodayPlayBillList'),
  }),

  TodayVipCardPayBill: line(day('TodayVipCardPayBill'), '会员卡支付', {
    header: withListButton('VipCardPayBillList'),
  }),
  VipCardPayBillList: line(month('VipCardPayBillList'), '会员卡支付列表'),
  TodayVipCardPayBillWithDate: line<OpenedRow<DayRow>>(
    day('TodayVipCardPayBillWithDate'),
    '会员卡支付',
    onlyFromList('VipCardPayBillList'),
  ),

  TodayGroundIncome: line(() => import('./GroundIncomePage'), '今日场地收入'),
};
