import { dayjs, today } from 'kovan-util/clock';
import { isPurchase, salesOf, tradesOf } from '../../data/ledger';
import { isPaidOnline } from '../../data/orders';
import { pageOf, stamp } from '../../replies';
import { type Call, type Routes, requireFields } from '../../types';
import { isPaidAsAI } from '../finance/payout';
import { venueOf } from '../venue';
import { isInPeriod, matchingOrders } from './matching';

export type Period = [from: string, to: string];

export function spanOf(unit: 'day' | 'month', date = today()): Period {
  const start = dayjs(date).startOf(unit);
  return [stamp(start), stamp(start.add(1, unit))];
}

export interface Tally {
  fen: number;
  count: number;
}

export const tally = (rows: Record<string, any>[], field: string): Tally => ({
  fen: rows.reduce((sum, row) => sum + row[field], 0),
  count: rows.length,
});

export const addTallies = (...parts: Tally[]): Tally => ({
  fen: tally(parts, 'fen').fen,
  count: tally(parts, 'count').fen,
});

/** Returns a tally as fields of a reply, under the given names. */
export const asReplyFields = ({ fen, count }: Tally, amount: string, number: string) => ({
  [amount]: fen,
  [number]: count,
});

export const ordersCreatedIn = (
  call: Call,
  [created_time_start, created_time_end]: Period,
  filters: object = {},
) => matchingOrders(call, { version: 3, bill_status: 1, created_time_start, created_time_end, ...filters });

export const ordersPlayedIn = (
  call: Call,
  [valid_time_start, valid_time_end]: Period,
  filters: object = {},
) => matchingOrders(call, { version: 3, bill_status: 1, valid_time_start, valid_time_end, ...filters });

function filterByPeriod<Row extends { stadium_id: number; created_time: string }>(
  call: Call,
  rows: Row[],
  period: Period,
) {
  const { id } = venueOf(call);
  return rows.filter(
    ({ stadium_id, created_time }) => stadium_id === id && isInPeriod(created_time, ...period),
  );
}

export const salesIn = (call: Call, period: Period) => filterByPeriod(call, salesOf(call.world), period);

/** Returns the card sales made through the platform, without those at the venue's counter. */
export const onlineSalesIn = (call: Call, period: Period) => salesIn(call, period).filter(isPaidOnline);

const purchasesIn = (call: Call, period: Period) =>
  filterByPeriod(call, tradesOf(call.world), period).filter(isPurchase);

/**
 * Returns the name of the order field that holds the amount received. It depends on how the venue is paid,
 * not on its equipment.
 */
const receivedField = (call: Call) => (isPaidAsAI(call.world, venueOf(call).id) ? 'cost' : 'settle');

export const online = { pay_status: 1, channel_code: 'wechat_app,balance' };

/**
 * Returns the income through the platform. For orders, this is what the players paid if the venue is paid
 * like an AI venue, otherwise what the venue is credited.
 */
export const received = (call: Call, period: Period) => ({
  bills: tally(ordersCreatedIn(call, period, { bill_type: '1,7', ...online }), receivedField(call)),
  sales: tally(onlineSalesIn(call, period), 'fee'),
});

export const paidByCard = (call: Call, period: Period) => ({
  bills: tally(ordersCreatedIn(call, period, { bill_type: '1,7', channel_code: 'stadium_balance' }), 'fee'),
  purchases: tally(purchasesIn(call, period), 'fee'),
});

/**
 * Returns the totals of the manual orders: the unpaid ones, and those paid within and outside the platform.
 */
export function manualOrderSums(call: Call, period: Period, ordersIn = ordersCreatedIn) {
  const sum = (filters: object) => tally(ordersIn(call, period, { bill_type: 4, ...filters }), 'cost');
  return {
    unpaid: sum({ pay_status: 0 }),
    paid: sum({ pay_status: 1, un_channel_code: 'off_line' }),
    outside: sum({ pay_status: 1, channel_code: 'off_line' }),
  };
}

export function played(call: Call, period: Period) {
  const at = (bill_stage?: number) => tally(ordersPlayedIn(call, period, { bill_stage }), 'cost');
  return {
    ...asReplyFields(at(), 'total_fee', 'total_count'),
    ...asReplyFields(at(1), 'unstart_fee', 'unstart_count'),
    ...asReplyFields(at(2), 'playing_fee', 'playing_count'),
    ...asReplyFields(at(4), 'end_fee', 'end_count'),
  };
}

/** Returns a handler that replies with the figures of each day of the requested month, up to today. */
export const byDay = (figuresOf: (call: Call, day: Period) => object) => (call: Call) => {
  requireFields(call.params, 'stadium_id', 'month');
  const first = dayjs(`${call.params.month}-01`);
  const days = Array.from({ length: first.daysInMonth() }, (_, at) =>
    first.add(at, 'day').format('YYYY-MM-DD'),
  );
  return Object.fromEntries(
    days
      .filter((d) => d <= today())
      .map((d, at) => [d, { id: at + 1, d, ...figuresOf(call, spanOf('day', d)) }]),
  );
};

const requestedPeriod = ({ params }: Call): Period => [params.from_time, params.to_time];

export const turnover: Routes = {
  'GET turnover/dealby2month': byDay((call, day) => {
    const { unpaid, paid, outside } = manualOrderSums(call, day);
    return {
      ...asReplyFields(unpaid, 'unpay_money', 'unpay_count'),
      ...asReplyFields(paid, 'pay_money', 'pay_count'),
      ...asReplyFields(outside, 'off_money', 'off_count'),
    };
  }),
  'GET turnover/same-day-play-month': byDay(played),
  'GET turnover/month': byDay((call, day) => {
    const { bills, purchases } = paidByCard(call, day);
    return {
      ...asReplyFields(bills, 'bill_sum', 'bill_count'),
      ...asReplyFields(purchases, 'consume_sum', 'consume_count'),
    };
  }),

  'GET payment/list-stadium-consume': (call) => ({
    page_list: pageOf(purchasesIn(call, requestedPeriod(call)), call.params).map(
      ({ id, fee, remark, created_time }) => ({
        id,
        fee,
        created_time,
        payment_desc: remark,
        paid_at: created_time,
        channel_code: 'stadium_balance',
        deal_by: 3,
      }),
    ),
  }),
};
