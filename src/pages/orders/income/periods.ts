import { rootStore } from 'kovan-state/rootStore';
import { thisMonth, today } from 'kovan-util/clock';
import type { ByMonth, DailyPayments, MonthEarning } from '@/stores/home/incomeService';
import { monthRange } from '@/stores/orders/periods';
import { isListedDay } from '../turnover/days';

/** A row in the list of months. It is passed to the month's own page as `income`. Amounts are in fen. */
export interface MonthRow extends MonthEarning {
  /** Number of the month, with two digits. */
  month: string;
  /** A day in the month, as "YYYY-MM-DD". */
  date: string;
  total_fee: number;
  ai_robot_fee: number;
  ai_stadium_fee: number;
}

/** Adds up amounts or counts from the servers. They may be strings, or missing if they are 0. */
const sum = (...figures: unknown[]) => figures.reduce<number>((all, one) => all + (Number(one) || 0), 0);

const newestFirst = <Value>(months: ByMonth<Value>) =>
  Object.entries(months ?? {}).sort(([one], [other]) => other.localeCompare(one));

/**
 * Returns the days to list (`rows`) and the days that the month's total includes (`counted`). The total
 * includes today, so today is listed too.
 */
export function paidInRows(days: DailyPayments[] | null) {
  const counted = (days ?? []).map((day) => ({
    ...day,
    total_fee: sum(day.billsum, day.rechargesum),
    total_count: sum(day.billcount, day.rechargecount),
  }));
  return { counted, rows: counted.filter(({ d }) => d === today() || isListedDay(d)) };
}

function isListedMonth(month: string) {
  const [, end] = monthRange(`${month}-01`, { lastSecond: true });
  return month < thisMonth() && !rootStore.stadium.is_less_than_online_time(end);
}

/** Returns the past months in which the venue itself earned something, not only the robot. */
export const earningRows = (months: ByMonth<MonthEarning>): MonthRow[] =>
  newestFirst(months)
    .filter(([month]) => isListedMonth(month))
    .map(([month, earning]) => ({
      ...earning,
      month: month.slice(5),
      date: `${month}-02`,
      total_fee: sum(earning?.total),
      ai_robot_fee: sum(earning?.kikototal),
      ai_stadium_fee: sum(earning?.kovantotal, earning?.members_payment),
    }))
    .filter(({ ai_stadium_fee }) => ai_stadium_fee > 0);

export const addedRows = (months: ByMonth<number>) =>
  newestFirst(months)
    .filter(([month]) => month <= thisMonth())
    .map(([month, fee]) => ({
      month: month.slice(5),
      date: `${month}-01`,
      fee: sum(fee),
      total_fee: sum(fee),
    }));
