import { headerPart } from '@/components/screen/page';
import { line, onlyFromList } from '../turnover/routes';
import type { OpenedRow } from '../turnover/useOpenedRow';
import { withListButton } from '../turnover/withListButton';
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

const aiIncomeTitle = '本月人工智能增加收益';
const withYearList = { header: withListButton('CurrentMonthIncomeList') };

/**
 * Screens with the income from the platform's services and the money that the venue received, for the current
 * month and earlier ones.
 */
export const incomeRoutes = {
  CurrentMonthIncome: line(month('CurrentMonthIncome'), '本月AI精准降本增收', withYearList),
  CurrentMonthAIIncome: line(month('CurrentMonthAIIncome'), aiIncomeTitle, withYearList),
  CurrentMonthBookingIncome: line(month('CurrentMonthBookingIncome'), aiIncomeTitle, withYearList),
  CurrentMonthIncomeList: line(periods('CurrentMonthIncomeList'), '人工智能增加收益列表'),
  // No `fixedTitle`: the list passes a title for the past month, because `aiIncomeTitle` says 本月 (this
  // month).
  CurrentMonthIncomeWithDate: line<OpenedRow<MonthRow>>(month('CurrentMonthIncomeWithDate'), aiIncomeTitle, {
    header: {},
    ...onlyFromList('CurrentMonthIncomeList'),
  }),

  CurrentMonthAddIncome: line(month('CurrentMonthAddIncome'), '本月增加收益', {
    label: '本月增加收益',
    header: withListButton('CurrentMonthAddIncomeList'),
  }),
  CurrentMonthAddIncomeList: line(periods('CurrentMonthAddIncomeList'), '月增加收益列表', {
    header: { fixedTitle: true, right: <SalesDurationButton /> },
  }),
  CurrentMonthAddIncomeWithDate: line<OpenedRow<MonthRow>>(
    month('CurrentMonthAddIncomeWithDate'),
    '当月增加收益',
    {
      label: '首页 - 月增加收益列表',
      ...onlyFromList('CurrentMonthAddIncomeList'),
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
