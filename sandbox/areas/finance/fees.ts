import { dayjs, now } from 'kovan-util/clock';
import type { Call } from '../../types';
import { perWorld } from '../../world';
import type { Period } from '../orders/turnover';
import { venueOf } from '../venue';

const item = (code: string, name: string, usual: number, unit = '元') => ({
  code,
  name,
  usual,
  unit,
  tip: unit === '人' ? '请输入人数' : '请输入金额',
});

/** The costs and the number of staff, which the manager enters every month. */
export const feeItems = [
  item('rent', '房租', 600000),
  item('wages', '员工工资', 480000),
  item('staff', '员工人数', 2, '人'),
  item('utilities', '水电费', 86050),
];
export const incomeItems = [item('goods', '商品销售', 120000), item('lease', '场地租赁', 0)];

/** Amounts that were entered, by venue, month and code. */
const enteredAmounts = perWorld(() => new Map<string, number>());

const keyOf = (call: Call, day: string, code: string) => `${venueOf(call).id} ${day.slice(0, 7)} ${code}`;

export const enterFee = (call: Call, day: string, code: string, fee: number) =>
  enteredAmounts(call.world).set(keyOf(call, day, code), fee);

/**
 * Returns an item's amount for the month of `day`: the entered one, or else a default. For the current
 * month's utilities, returns -1 until they are entered.
 */
export function amountOf(call: Call, day: string, code: string): number {
  const isOpen = code === 'utilities' && now().isSame(day, 'month');
  const { usual } = [...feeItems, ...incomeItems].find((one) => one.code === code)!;
  return enteredAmounts(call.world).get(keyOf(call, day, code)) ?? (isOpen ? -1 : usual);
}

/**
 * Returns the items that are sums of money, without the number of staff. `fen` is the item's total for the
 * months of the period.
 */
export function feesIn(call: Call, [from, to]: Period, items = feeItems) {
  const months = Array.from({ length: dayjs(to).diff(from, 'month') }, (_, count) =>
    dayjs(from).add(count, 'month').format('YYYY-MM-DD'),
  );
  return items
    .filter(({ unit }) => unit !== '人')
    .map((one) => ({
      ...one,
      fen: months.reduce((sum, day) => sum + Math.max(0, amountOf(call, day, one.code)), 0),
    }));
}
