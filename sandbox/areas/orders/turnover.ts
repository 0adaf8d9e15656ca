import { dayjs, today } from 'kovan-util/clock';
import { isPurchase, salesOf, tradesOf } from '../../data/ledger';
import { isOnline } from '../../data/orders';
import { pageOf, stamp } from '../../replies';
import { type Call, need, type Routes } from '../../types';
import { isPaidAsAI } from '../finance/payout';
import { venueOf } from '../venue';
import { isIn, matching } from './matching';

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

export const together = (...parts: Tally[]): Tally => ({
  fen: tally(parts, 'fen').fen,
  count: tally(parts, 'count').fen,
});

/** Under the names that a reply has for them. */
export const named = ({ fen, count }: Tally, amount: string, number: string) => ({
  [amount]: fen,
  [number]: count,
});

export const madeIn = (call: Call, [created_time_start, created_time_end]: Period, keys: object = {}) =>
  matching(call, { version: 3, bill_status: 1, created_time_start, created_time_end, ...keys });

export const playedIn = (call: Call, [valid_time_start, valid_time_end]: Period, keys: object = {}) =>
  matching(call, { version: 3, bill_status: 1, valid_time_start, valid_time_end, ...keys });

function within<Row extends { stadium_id: number; created_time: string }>(
  call: Call,
  rows: Row[],
  period: Period,
) {
  const { id } = venueOf(call);
  return rows.filter(({ stadium_id, created_time }) => stadium_id === id && isIn(created_time, ...period));
}

export const salesIn = (call: Call, period: Period) => within(call, salesOf(call.world), period);

/** Without the cards that the venue has sold itself. */
export const onlineSalesIn = (call: Call, period: Period) => salesIn(call, period).filter(isOnline);

const purchasesIn = (call: Call, period: Period) =>
  within(call, tradesOf(call.world), period).filter(isPurchase);

/** What counts as received goes by how the venue is paid, not by its equipment. */
const receivedField = (call: Call) => (isPaidAsAI(call.world, venueOf(call).id) ? 'cost' : 'settle');

export const online = { pay_status: 1, channel_code: 'wechat_app,balance' };

/** An AI venue is told what its players paid, any other what it is credited. */
export const received = (call: Call, period: Period) => ({
  bills: tally(madeIn(call, period, { bill_type: '1,7', ...online }), receivedField(call)),
  sales: tally(onlineSalesIn(call, period), 'fee'),
});

export const paidByCard = (call: Call, period: Period) => ({
  bills: tally(madeIn(call, period, { bill_type: '1,7', channel_code: 'stadium_balance' }), 'fee'),
  purchases: tally(purchasesIn(call, period), 'fee'),
});

/** Orders that staff have added, by how they were paid. */
export function manual(call: Call, period: Period, ordersIn = madeIn) {
  const sum = (keys: object) => tally(ordersIn(call, period, { bill_type: 4, ...keys }), 'cost');
  return {
    unpaid: sum({ pay_status: 0 }),
    paid: sum({ pay_status: 1, un_channel_code: 'off_line' }),
    outside: sum({ pay_status: 1, channel_code: 'off_line' }),
  };
}

export function played(call: Call, period: Period) {
  const at = (bill_stage?: number) => tally(playedIn(call, period, { bill_stage }), 'cost');
  return {
    ...named(at(), 'total_fee', 'total_count'),
    ...named(at(1), 'unstart_fee', 'unstart_count'),
    ...named(at(2), 'playing_fee', 'playing_count'),
    ...named(at(4), 'end_fee', 'end_count'),
  };
}

/** The figures of each day of the month that is asked for, up to today. */
export const byDay = (figuresOf: (call: Call, day: Period) => object) => (call: Call) => {
  need(call.params, 'stadium_id', 'month');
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

const askedPeriod = ({ params }: Call): Period => [params.from_time, params.to_time];

export const turnover: Routes = {
  'GET turnover/dealby2month': byDay((call, day) => {
    const { unpaid, paid, outside } = manual(call, day);
    return {
      ...named(unpaid, 'unpay_money', 'unpay_count'),
      ...named(paid, 'pay_money', 'pay_count'),
      ...named(outside, 'off_money', 'off_count'),
    };
  }),
  'GET turnover/same-day-play-month': byDay(played),
  'GET turnover/month': byDay((call, day) => {
    const { bills, purchases } = paidByCard(call, day);
    return { ...named(bills, 'bill_sum', 'bill_count'), ...named(purchases, 'consume_sum', 'consume_count') };
  }),

  'GET payment/list-stadium-consume': (call) => ({
    page_list: pageOf(purchasesIn(call, askedPeriod(call)), call.params).map(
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
