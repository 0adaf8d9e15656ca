import { dayjs } from 'kovan-util/clock';
import { isOnline, type OrderSeed } from '../../data/orders';
import { type Call, need, type Routes } from '../../types';
import { tally } from '../orders/turnover';
import { venueOf } from '../venue';
import {
  asParams,
  feeKinds,
  feeOf,
  incomeSources,
  ofKind,
  ordersIn,
  paidBy,
  plain,
  wholeDays,
} from './statement';

const withUnit = (line: { value: string }) => ({ ...line, value: `${line.value}元` });

/** Income counts orders at what they cost. */
function incomeLine(name: string, orders: OrderSeed[], param: object) {
  const value_desc = `（${orders.length}单）`;
  const line = plain(name, tally(orders, 'cost').fen, {
    desc: name,
    value_desc,
    click: { key: 'bill', param },
  });
  return withUnit(line);
}

/** A fee of a statement: what it was charged on, and the record that it was taken from. */
export function feeCycle(call: Call, records: { id: number; date_from: string; date_end: string }[]) {
  const { valid_time_start, valid_time_end, fee_kind } = call.params;
  const stadium_id = venueOf(call).id;
  const orders = ordersIn(call.world, stadium_id, [valid_time_start, valid_time_end]).filter(isOnline);
  const { name, rate } = feeKinds[fee_kind as keyof typeof feeKinds];
  const fee = feeOf(orders, rate);
  const base = plain('计费订单', tally(orders, 'settle').fen, {
    click: { param: { valid_time_start, valid_time_end } },
  });
  const taken = records
    .filter((one) => one.date_from === valid_time_start && one.date_end === valid_time_end)
    .map(({ id }) =>
      plain('转出记录', -fee, {
        is_expand: true,
        ext_desc: '手续费已在该笔记录中扣除',
        click: { param: { stadium_id, settle_id: id } },
        items: [{ name: '费率', value: `${(rate * 100).toFixed(1)}%` }],
      }),
    );
  return {
    date_from: valid_time_start.slice(0, 10),
    date_end: valid_time_end.slice(0, 10),
    total_money: -fee,
    items: [plain(name, -fee, { items: [base, ...taken].map(withUnit) })],
  };
}

export const breakdowns: Routes = {
  /** `date_end` is the first day that doesn't count. */
  'GET earning/detail': (call) => {
    need(call.params, 'stadium_id', 'date_start', 'date_end');
    const start_time = call.params.date_start;
    const end_time = dayjs(call.params.date_end).subtract(1, 'day').format('YYYY-MM-DD');
    const days = wholeDays(start_time, end_time);
    const all = ordersIn(call.world, venueOf(call).id, days);
    const items = incomeSources.flatMap(({ name, channels }) => {
      const orders = paidBy(all, channels);
      const param = { ...asParams(days), list_type: 'income', paid_by: channels.join() };
      const kind = (name: string, settle_type: number) =>
        incomeLine(name, ofKind(orders, settle_type), { ...param, settle_type });
      const kinds = name === '线上支付' && {
        is_expand: true,
        items: [kind('普通订单', 1), kind('俱乐部订单', 7)],
      };
      return orders.length ? [{ ...incomeLine(name, orders, param), ...kinds }] : [];
    });
    return { start_time, end_time, total_money: tally(all, 'cost').fen, items };
  },
};
