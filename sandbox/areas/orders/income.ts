import { today } from 'kovan-util/clock';
import { type Call, type Routes, requireFields } from '../../types';
import { isAI } from '../venue';
import { totalsOf } from '.';
import { matchingOrders } from './matching';
import { earnedByServices, savedWages } from './services';
import {
  asReplyFields,
  byDay,
  onlineSalesIn,
  ordersCreatedIn,
  ordersPlayedIn,
  received,
  spanOf,
  tally,
} from './turnover';

/**
 * Returns what the platform's services have earned in a month. At an AI venue, the robot's income is
 * everything except the added hours and the saved wages.
 */
function earningsBySource(call: Call, month = spanOf('month')) {
  const paid = { pay_status: 1, deal_by: 1 };
  const added = tally(
    ordersPlayedIn(call, month, { ...paid, settle_type: 2, un_channel_code: 'stadium_balance' }),
    'cost',
  );
  const gathered = tally(ordersPlayedIn(call, month, { pay_status: 1, deal_by: 3 }), 'cost');
  const idle = tally(ordersCreatedIn(call, month, { ...paid, settle_type: 5 }), 'cost');
  const wages = savedWages(call, month);
  const all = earnedByServices(call, month);
  const robot = isAI(call) ? all - added.fen - wages : gathered.fen;
  return { added, gathered, idle, venue: isAI(call) ? added : idle, robot, wages, all };
}

/** Returns the robot's income for today or for this month, in fen. */
export const robotIncome = (call: Call, unit: 'day' | 'month') => earningsBySource(call, spanOf(unit)).robot;

/** Returns the current month's earnings, as the home screen's tabs need them. */
export function aiEarning(call: Call) {
  const { added, wages, all } = earningsBySource(call);
  return {
    bill_earning: added.fen,
    bill_count: added.count,
    total: all,
    pure_earning: added.fen + wages,
    payment_save: wages,
    members_payment: wages,
  };
}

function earningsOfMonth(call: Call, month: string) {
  const { idle, venue, robot, wages, all } = earningsBySource(call, spanOf('month', `${month}-01`));
  if (Number(call.params.is_new)) return all;
  return {
    total: robot + venue.fen + wages,
    kikototal: robot,
    ...asReplyFields(venue, 'kovantotal', 'kovancount'),
    ...asReplyFields(idle, 'gaoditotal', 'gaodicount'),
    members_payment: wages,
  };
}

const paidInByDay = byDay((call, day) => {
  const { bills, sales } = received(call, day);
  return {
    ...asReplyFields(bills, 'billsum', 'billcount'),
    ...asReplyFields(sales, 'rechargesum', 'rechargecount'),
  };
});

export const income: Routes = {
  'GET earning/kovan-current-month': (call) => {
    const { venue, wages } = earningsBySource(call);
    return { bill_earning: venue.fen, members_payment: wages };
  },
  'GET earning/kiko-robot-current-month': (call) => robotIncome(call, 'month'),
  'GET earning/bill-add-current-month': (call) => earningsBySource(call).gathered.fen,
  'GET earning/ai-by-year': (call) => {
    requireFields(call.params, 'stadium_id', 'year');
    const months = Array.from(
      { length: 12 },
      (_, at) => `${call.params.year}-${String(at + 1).padStart(2, '0')}`,
    );
    return Object.fromEntries(
      months.filter((month) => month < today()).map((month) => [month, earningsOfMonth(call, month)]),
    );
  },
  'GET turnover/paid-in-amount': (call) => Object.values(paidInByDay(call)).reverse(),
  'GET turnover/summary-header': (call) => {
    requireFields(call.params, 'stadium_id', 'bill_stage', 'channel_code');
    const { fen, count } = tally(
      onlineSalesIn(call, [call.params.valid_time_start, call.params.valid_time_end]),
      'fee',
    );
    return [
      totalsOf(matchingOrders(call)),
      { total_cost: fen, total_fee: fen, total_settle: fen, total_counts: count },
    ];
  },
};
