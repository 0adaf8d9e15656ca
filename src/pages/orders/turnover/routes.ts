import type { RouteName } from 'kovan-state/routes';
import { type Load, type PageOptions, page } from '@/components/screen/page';
import type { dayPages } from './dayPages';
import type { DayRow } from './days';
import type { monthLists } from './monthLists';
import type { OpenedRow } from './useOpenedRow';
import { withList } from './withList';

const day = (name: keyof typeof dayPages) => async () => ({
  default: (await import('./dayPages')).dayPages[name],
});
const month = (name: keyof typeof monthLists) => async () => ({
  default: (await import('./monthLists')).monthLists[name],
});

/** Their callers pass a `title` that is not meant for the header. */
export const line = <Params extends object>(load: Load, title: string, options?: PageOptions) =>
  page<Params>(load, title, {
    guard: true,
    label: `首页 - ${title}`,
    header: { fixedTitle: true },
    ...options,
  });

/** One of the days or months of that list, which alone knows its figures. */
export const rowOf = (list: string): PageOptions => ({ step: true, instead: () => list as RouteName });

const key = 'stadium-addbill';

/** From today's figures of the home down to their orders, and back through the days of a month. */
export const turnoverRoutes = {
  TodayIncome: line(day('TodayIncome'), '实收金额', {
    header: withList('ActualReceiveList', ({ title }) => ({
      title: title === '交易金额' ? '交易金额列表' : '',
    })),
  }),
  TodayIncomeWithDate: line<OpenedRow<DayRow>>(
    day('TodayIncomeWithDate'),
    '实收金额',
    rowOf('ActualReceiveList'),
  ),

  TodayManualBill: line(day('TodayManualBill'), '手动添加订场', { key, header: withList('ManualBillList') }),
  ManualBillList: line(month('ManualBillList'), '手动添加订场列表', { key }),
  TodayManualBillWithDate: line<OpenedRow<DayRow>>(day('TodayManualBillWithDate'), '手动添加订场', {
    key,
    ...rowOf('ManualBillList'),
  }),

  TodayPlayBill: line(day('TodayPlayBill'), '今日打球订单', { header: withList('TodayPlayBillList') }),
  TodayPlayBillList: line(month('TodayPlayBillList'), '当日打球订单列表'),
  TodayPlayBillWithDate: line<OpenedRow<DayRow>>(day('TodayPlayBillWithDate'), '当日打球订单', {
    label: '首页 - 今日打球订单',
    ...rowOf('TodayPlayBillList'),
  }),

  TodayVipCardPayBill: line(day('TodayVipCardPayBill'), '会员卡支付', {
    header: withList('VipCardPayBillList'),
  }),
  VipCardPayBillList: line(month('VipCardPayBillList'), '会员卡支付列表'),
  TodayVipCardPayBillWithDate: line<OpenedRow<DayRow>>(
    day('TodayVipCardPayBillWithDate'),
    '会员卡支付',
    rowOf('VipCardPayBillList'),
  ),

  TodayGroundIncome: line(() => import('./GroundIncomePage'), '今日场地收入'),
};
