import { headerPart } from '@/components/screen/page';
import { line, rowOf } from '../turnover/routes';
import type { OpenedRow } from '../turnover/useOpenedRow';
import { withList } from '../turnover/withList';
import type { monthPages } from './monthPages';
import type { periodLists } from './periodLists';
import type { MonthRow } from './periods';

const month = (name: keyof typeof monthPages) => async () => ({
  default: (await import('./monthPages')).monthPages[name],
});
const periods = (name: keyof typeof periodLists) => async () => ({
  default: (await import('./periodLists')).periodLists[name],
});
const receipts = () => import('./ReceivePage');

const SalesDurationButton = headerPart(() => import('./SalesDurationButton'));

const byAI = '本月人工智能增加收益';
const withYear = { header: withList('CurrentMonthIncomeList') };

/** What the platform's services earned in a month, what the venue received, and the same for earlier periods. */
export const incomeRoutes = {
  CurrentMonthIncome: line(month('CurrentMonthIncome'), '本月AI精准降本增收', withYear),
  CurrentMonthAIIncome: line(month('CurrentMonthAIIncome'), byAI, withYear),
  CurrentMonthBookingIncome: line(month('CurrentMonthBookingIncome'), byAI, withYear),
  CurrentMonthIncomeList: line(periods('CurrentMonthIncomeList'), '人工智能增加收益列表'),
  // Takes the title that its list gives it: the month is a past one.
  CurrentMonthIncomeWithDate: line<OpenedRow<MonthRow>>(month('CurrentMonthIncomeWithDate'), byAI, {
    header: {},
    ...rowOf('CurrentMonthIncomeList'),
  }),

  CurrentMonthAddIncome: line(month('CurrentMonthAddIncome'), '本月增加收益', {
    label: '本月增加收益',
    header: withList('CurrentMonthAddIncomeList'),
  }),
  CurrentMonthAddIncomeList: line(periods('CurrentMonthAddIncomeList'), '月增加收益列表', {
    header: { fixedTitle: true, right: <SalesDurationButton /> },
  }),
  CurrentMonthAddIncomeWithDate: line<OpenedRow<MonthRow>>(
    month('CurrentMonthAddIncomeWithDate'),
    '当月增加收益',
    {
      label: '首页 - 月增加收益列表',
      ...rowOf('CurrentMonthAddIncomeList'),
    },
  ),

  ActualReceiveList: line(periods('ActualReceiveList'), '实收金额列表'),
  CurrenMonthReceivePage: line<{ total_fee: number; isEnd: boolean }>(receipts, '本月收到订单金额', {
    guard: false,
    address: ['isEnd'],
  }),
  ReceivePage: line<{ total_fee: number; isEnd: boolean }>(receipts, '本月收到订单金额', {
    guard: false,
    label: '首页 - 收到订单金额',
    address: ['isEnd'],
    header: {},
  }),
};
