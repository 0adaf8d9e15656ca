/*
 * Breaks a venue's income and the fees on it down into lines the app can open. Both parts start
 * from the orders ending in a period: `earning/detail` groups them by payment source, while
 * `feeDetails` keeps those paid online and works out one fee. `statementLine` makes the lines, and
 * `withUnit` then adds the currency to their values.
 */
import { dayjs } from 'kovan-util/clock';
import { isPaidOnline, type OrderSeed } from '../../data/orders';
import { type Call, type Routes, requireFields } from '../../types';
import { tally } from '../orders/turnover';
import { venueOf } from '../venue';
import {
  asParams,
  feeKinds,
  incomeSources,
  ordersEndingIn,
  ordersOfKind,
  ordersPaidBy,
  statementLine,
  transactionFee,
  wholeDays,
} from './statement';

/**
 * Changes the outer line alone, so a nested item such as the fee rate keeps its own unit.
 */
const withUnit = (line: { value: string }) => ({ ...line, value: `${line.value}元` });

/** Returns the line for the income from these orders, at their full cost. */
function incomeLine(name: string, orders: OrderSeed[], param: object) {
  const value_desc = `（${orders.length}单）`;
  const line = statementLine(name, tally(orders, 'cost').fen, {
    desc: name,
    value_desc,
    click: { key: 'bill', param },
  });
  return withUnit(line);
}

/**
 * Returns the details of a statement's fee: the orders it was charged on, and the record it was deducted
 * from.
 */
export function feeDetails(call: Call, records: { id: number; date_from: string; date_end: string }[]) {
  const { valid_time_start, valid_time_end, fee_kind } = call.params;
  const stadium_id = venueOf(call).id;
  const orders = ordersEndingIn(call.world, stadium_id, [valid_time_start, valid_time_end]).filter(
    isPaidOnline,
  );
  // `fee_kind` must be a key of `feeKinds`, or the destructuring throws.
  const { name, rate } = feeKinds[fee_kind as keyof typeof feeKinds];
  const fee = transactionFee(orders, rate);
  const base = statementLine('计费订单', tally(orders, 'settle').fen, {
    click: { param: { valid_time_start, valid_time_end } },
  });
  // A record belongs to the statement when both of its dates equal the requested times exactly.
  // Without a match, the details show just the orders the fee is based on.
  const deductions = records
    .filter((one) => one.date_from === valid_time_start && one.date_end === valid_time_end)
    .map(({ id }) =>
      statementLine('转出记录', -fee, {
        is_expand: true,
        ext_desc: '手续费已在该笔记录中扣除',
        click: { param: { stadium_id, settle_id: id } },
        items: [{ name: '费率', value: `${(rate * 100).toFixed(1)}%` }],
      }),
    );
  // The fee is shown as a negative amount because it was deducted.
  return {
    date_from: valid_time_start.slice(0, 10),
    date_end: valid_time_end.slice(0, 10),
    total_money: -fee,
    items: [statementLine(name, -fee, { items: [base, ...deductions].map(withUnit) })],
  };
}

export const breakdowns: Routes = {
  /** `date_end` is exclusive. */
  'GET earning/detail': (call) => {
    requireFields(call.params, 'stadium_id', 'date_start', 'date_end');
    const start_time = call.params.date_start;
    // Turns the exclusive end into the last day covered: '2026-06-01' becomes '2026-05-31'.
    const end_time = dayjs(call.params.date_end).subtract(1, 'day').format('YYYY-MM-DD');
    const days = wholeDays(start_time, end_time);
    const all = ordersEndingIn(call.world, venueOf(call).id, days);
    const items = incomeSources.flatMap(({ name, channels }) => {
      const orders = ordersPaidBy(all, channels);
      const param = { ...asParams(days), list_type: 'income', paid_by: channels.join() };
      const kind = (name: string, settle_type: number) =>
        incomeLine(name, ordersOfKind(orders, settle_type), { ...param, settle_type });
      // For other sources this is false, and spreading false adds no fields.
      const kinds = name === '线上支付' && {
        is_expand: true,
        items: [kind('普通订单', 1), kind('俱乐部订单', 7)],
      };
      // A source without orders gets no line at all, because `flatMap` drops the empty array.
      return orders.length ? [{ ...incomeLine(name, orders, param), ...kinds }] : [];
    });
    // The total is taken from all orders in the period, not from the lines above.
    return { start_time, end_time, total_money: tally(all, 'cost').fen, items };
  },
};
