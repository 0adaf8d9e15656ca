/*
 * Answers the app's requests about a venue's earnings by filtering the world's orders and adding
 * up their amounts anew for each request. There are two selections, which can give different sums
 * for the same days: the charts take orders by the time they end and leave out cancelled ones,
 * while the lists and the figures for each kind take them by the time they start and keep
 * cancelled ones. The settlement details combine both. Sums stay in fen until a reply needs yuan.
 */
import { dayjs } from 'kovan-util/clock';
import { toYuan } from 'kovan-util/money';
import { isPaidOnline, type OrderSeed, ordersOf } from '../../data/orders';
import { type Call, type Routes, requireFields } from '../../types';
import { billPage } from '../orders';
import { isInPeriod } from '../orders/matching';
import { openStatement } from '../orders/settlements';
import { asReplyFields, onlineSalesIn, type Period, tally } from '../orders/turnover';
import { venueOf } from '../venue';
import { incomeSources, ordersEndingIn, ordersPaidBy, statement, wholeDays } from './statement';

const isSingle = ({ type }: OrderSeed) => type === 4;

/**
 * Filters for each kind of order. The first three cover all orders, including cancelled ones; the app
 * subtracts the fourth from them.
 */
const kinds = {
  stadium: (order: OrderSeed) => !isSingle(order) && !isPaidOnline(order),
  single: isSingle,
  kovan: (order: OrderSeed) => !isSingle(order) && isPaidOnline(order),
  cancel: ({ bill_status }: OrderSeed) => bill_status === 3,
};

/**
 * Keeps both valid (1) and cancelled (3) orders, since `kinds.cancel` needs the latter. A caller
 * that wants only valid ones has to filter again, as `turnoverIn` does.
 */
function bookedOrders(call: Call, period: Period) {
  const { id } = venueOf(call);
  return ordersOf(call.world).filter(
    ({ stadium_id, bill_status, valid_time_start }) =>
      stadium_id === id && [1, 3].includes(bill_status) && isInPeriod(valid_time_start, ...period),
  );
}

/**
 * A cancelled order counts twice: in the figures of its own kind and in `cancel_bill`. The field
 * names come from the keys of `kinds`, so renaming a key changes the reply.
 */
function byKind(call: Call, period: Period) {
  const orders = bookedOrders(call, period);
  const figures = (rows: object[], field: string) => asReplyFields(tally(rows, field), 'cost', 'count');
  return {
    ...Object.fromEntries(
      Object.entries(kinds).map(([kind, fits]) => [`${kind}_bill`, figures(orders.filter(fits), 'cost')]),
    ),
    recharge_payment: figures(onlineSalesIn(call, period), 'fee'),
  };
}

/**
 * Leaves out cancelled orders and adds the card sales paid online, so it can differ from the total
 * of the pie chart, which holds orders only.
 */
function turnoverIn(call: Call, period: Period) {
  const kept = bookedOrders(call, period).filter((order) => !kinds.cancel(order));
  return tally(kept, 'cost').fen + tally(onlineSalesIn(call, period), 'fee').fen;
}

/** Returns the orders that end between the two days of a request, both included. */
function requestedOrders(call: Call) {
  // `days` and `pie` are also handlers of their own, so the check has to happen here, where both
  // pass through.
  requireFields(call.params, 'stadium_id', 'date_start', 'date_end');
  const { date_start, date_end } = call.params;
  return ordersEndingIn(call.world, venueOf(call).id, wholeDays(date_start, date_end));
}

function days(call: Call) {
  const orders = requestedOrders(call);
  const first = dayjs(call.params.date_start);
  // The last day is included, hence the 1: from the 1st to the 3rd, `diff` is 2 and the chart gets
  // three entries. Days without orders get an entry too.
  return Array.from({ length: dayjs(call.params.date_end).diff(first, 'day') + 1 }, (_, at) => {
    const day = first.add(at, 'day');
    const ofDay = orders.filter(({ valid_time_end }) => valid_time_end.startsWith(day.format('YYYY-MM-DD')));
    return { key: day.format('MM.DD'), value: tally(ofDay, 'cost').fen / 100 };
  });
}

function pie(call: Call) {
  const orders = requestedOrders(call);
  const total_money = tally(orders, 'cost').fen;
  const items = incomeSources.map(({ name: key, color, channels }) => {
    const { fen } = tally(ordersPaidBy(orders, channels), 'cost');
    // `fen &&` returns 0 for a source without income, which also avoids 0 / 0 when there are no
    // orders at all. The rate is a percentage with one decimal: 3333 of 10000 fen gives 333 / 10 =
    // 33.3. Each rate is rounded by itself, so three equal sources add up to 99.9.
    return { key, color, value: String(fen / 100), rate: fen && Math.round((fen / total_money) * 1000) / 10 };
  });
  return { total_money, items };
}

/**
 * Returns a handler that lists one kind of order. The total includes cancelled orders, like the figure in the
 * overview.
 */
const listHandler = (fits: (order: OrderSeed) => boolean) => (call: Call) => {
  const orders = bookedOrders(call, [call.params.from_time, call.params.to_time]).filter(fits);
  // `billPage` gets the paging parameters, but `total_cost` is added up from all the filtered
  // orders, so it doesn't change from page to page.
  const { page_list, total_data } = billPage(orders, call.params);
  return { page_list, total_data: { ...total_data, total_cost: tally(orders, 'cost').fen } };
};

export const financeOverview: Routes = {
  'GET earning/summary': (call) => {
    // `pie` and `days` check `stadium_id`, `date_start` and `date_end` themselves, so a request
    // needs those as well as `from` and `to`, which only the turnover uses.
    requireFields(call.params, 'from', 'to');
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
  /**
   * Both fields hold the sum of the open statement: `turnover` in fen, `ground_time` in whole yuan. The app
   * shows them as the amount to be credited.
   */
  'GET turnover/from-to': (call) => {
    requireFields(call.params, 'stadium_id', 'time_from', 'time_to');
    const { pure_earning } = openStatement(call);
    return { turnover: pure_earning, ground_time: toYuan(pure_earning) };
  },
  'GET settlement-record/pre-detail': (call) => {
    requireFields(call.params, 'date_from', 'date_to');
    const { date_from, date_to } = call.params;
    const days = wholeDays(date_from, date_to);
    // The statement goes by the end of an order and `byKind` by its start, so an order that runs
    // past midnight on the last day appears only in the latter.
    return { ...statement(call.world, venueOf(call).id, days), ...byKind(call, days) };
  },
  ...Object.fromEntries(
    Object.entries(kinds).map(([kind, fits]) => [`GET bill/list-${kind}`, listHandler(fits)]),
  ),
};
