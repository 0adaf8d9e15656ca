import { dayjs } from 'kovan-util/clock';
import { toYuan } from 'kovan-util/money';
import { isOnline, type OrderSeed, ordersOf } from '../../data/orders';
import { type Call, need, type Routes } from '../../types';
import { billPage } from '../orders';
import { isIn } from '../orders/matching';
import { openStatement } from '../orders/settlements';
import { named, onlineSalesIn, type Period, tally } from '../orders/turnover';
import { venueOf } from '../venue';
import { incomeSources, ordersIn, paidBy, statement, wholeDays } from './statement';

const isSingle = ({ type }: OrderSeed) => type === 4;

/** The first three share all orders between them; the cancelled ones are taken off again. */
const kinds = {
  stadium: (order: OrderSeed) => !isSingle(order) && !isOnline(order),
  single: isSingle,
  kovan: (order: OrderSeed) => !isSingle(order) && isOnline(order),
  cancel: ({ bill_status }: OrderSeed) => bill_status === 3,
};

function booked(call: Call, period: Period) {
  const { id } = venueOf(call);
  return ordersOf(call.world).filter(
    ({ stadium_id, bill_status, valid_time_start }) =>
      stadium_id === id && [1, 3].includes(bill_status) && isIn(valid_time_start, ...period),
  );
}

function byKind(call: Call, period: Period) {
  const orders = booked(call, period);
  const figures = (rows: object[], field: string) => named(tally(rows, field), 'cost', 'count');
  return {
    ...Object.fromEntries(
      Object.entries(kinds).map(([kind, fits]) => [`${kind}_bill`, figures(orders.filter(fits), 'cost')]),
    ),
    recharge_payment: figures(onlineSalesIn(call, period), 'fee'),
  };
}

function turnoverIn(call: Call, period: Period) {
  const kept = booked(call, period).filter((order) => !kinds.cancel(order));
  return tally(kept, 'cost').fen + tally(onlineSalesIn(call, period), 'fee').fen;
}

/** The orders that end between the two days of the call. */
function earned(call: Call) {
  need(call.params, 'stadium_id', 'date_start', 'date_end');
  const { date_start, date_end } = call.params;
  return ordersIn(call.world, venueOf(call).id, wholeDays(date_start, date_end));
}

function days(call: Call) {
  const orders = earned(call);
  const first = dayjs(call.params.date_start);
  return Array.from({ length: dayjs(call.params.date_end).diff(first, 'day') + 1 }, (_, at) => {
    const day = first.add(at, 'day');
    const ofDay = orders.filter(({ valid_time_end }) => valid_time_end.startsWith(day.format('YYYY-MM-DD')));
    return { key: day.format('MM.DD'), value: tally(ofDay, 'cost').fen / 100 };
  });
}

function pie(call: Call) {
  const orders = earned(call);
  const total_money = tally(orders, 'cost').fen;
  const items = incomeSources.map(({ name: key, color, channels }) => {
    const { fen } = tally(paidBy(orders, channels), 'cost');
    return { key, color, value: String(fen / 100), rate: fen && Math.round((fen / total_money) * 1000) / 10 };
  });
  return { total_money, items };
}

/** Its head comes to the figure of that kind, which has the cancelled ones too. */
const listOf = (fits: (order: OrderSeed) => boolean) => (call: Call) => {
  const orders = booked(call, [call.params.from_time, call.params.to_time]).filter(fits);
  const { page_list, total_data } = billPage(orders, call.params);
  return { page_list, total_data: { ...total_data, total_cost: tally(orders, 'cost').fen } };
};

export const financeOverview: Routes = {
  'GET earning/summary': (call) => {
    need(call.params, 'from', 'to');
    const pie_summary = pie(call);
    const turnover = turnoverIn(call, [call.params.from, call.params.to]);
    return {
      month_summary: { total_money: pie_summary.total_money, turnover },
      day_summary: { items: days(call) },
      pie_summary,
    };
  },
  'GET earning/from-to-statistics': days,
  'GET earning/from-to-pie-chart': pie,
  /** Both figures are shown as what waits to be credited: the open statement's sum, in fen and in whole yuan. */
  'GET turnover/from-to': (call) => {
    need(call.params, 'stadium_id', 'time_from', 'time_to');
    const { pure_earning } = openStatement(call);
    return { turnover: pure_earning, ground_time: toYuan(pure_earning) };
  },
  'GET settlement-record/pre-detail': (call) => {
    need(call.params, 'date_from', 'date_to');
    const { date_from, date_to } = call.params;
    const days = wholeDays(date_from, date_to);
    return { ...statement(call.world, venueOf(call).id, days), ...byKind(call, days) };
  },
  ...Object.fromEntries(Object.entries(kinds).map(([kind, fits]) => [`GET bill/list-${kind}`, listOf(fits)])),
};
