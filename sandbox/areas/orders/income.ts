import { today } from 'kovan-util/clock';
import { type Call, need, type Routes } from '../../types';
import { isAI } from '../venue';
import { totalsOf } from '.';
import { matching } from './matching';
import { earnedByServices, savedWages } from './services';
import { byDay, madeIn, named, onlineSalesIn, playedIn, received, spanOf, tally } from './turnover';

/** What the platform's services earned in a month. At an AI venue all that isn't the venue's own is the robot's. */
function earned(call: Call, month = spanOf('month')) {
  const paid = { pay_status: 1, deal_by: 1 };
  const added = tally(
    playedIn(call, month, { ...paid, settle_type: 2, un_channel_code: 'stadium_balance' }),
    'cost',
  );
  const gathered = tally(playedIn(call, month, { pay_status: 1, deal_by: 3 }), 'cost');
  const peak = tally(madeIn(call, month, { ...paid, settle_type: 5 }), 'cost');
  const wages = savedWages(call, month);
  const all = earnedByServices(call, month);
  const robot = isAI(call) ? all - added.fen - wages : gathered.fen;
  return { added, gathered, peak, venue: isAI(call) ? added : peak, robot, wages, all };
}

/** Fen, of today or this month. */
export const robotIncome = (call: Call, unit: 'day' | 'month') => earned(call, spanOf(unit)).robot;

/** The current month, as the home tabs are told. */
export function aiEarning(call: Call) {
  const { added, wages, all } = earned(call);
  return {
    bill_earning: added.fen,
    bill_count: added.count,
    total: all,
    pure_earning: added.fen + wages,
    payment_save: wages,
    members_payment: wages,
  };
}

function earnedIn(call: Call, month: string) {
  const { peak, venue, robot, wages, all } = earned(call, spanOf('month', `${month}-01`));
  if (Number(call.params.is_new)) return all;
  return {
    total: robot + venue.fen + wages,
    kikototal: robot,
    ...named(venue, 'kovantotal', 'kovancount'),
    ...named(peak, 'gaoditotal', 'gaodicount'),
    members_payment: wages,
  };
}

const paidInByDay = byDay((call, day) => {
  const { bills, sales } = received(call, day);
  return { ...named(bills, 'billsum', 'billcount'), ...named(sales, 'rechargesum', 'rechargecount') };
});

export const income: Routes = {
  'GET earning/kovan-current-month': (call) => {
    const { venue, wages } = earned(call);
    return { bill_earning: venue.fen, members_payment: wages };
  },
  'GET earning/kiko-robot-current-month': (call) => robotIncome(call, 'month'),
  'GET earning/bill-add-current-month': (call) => earned(call).gathered.fen,
  'GET earning/ai-by-year': (call) => {
    need(call.params, 'stadium_id', 'year');
    const months = Array.from(
      { length: 12 },
      (_, at) => `${call.params.year}-${String(at + 1).padStart(2, '0')}`,
    );
    return Object.fromEntries(
      months.filter((month) => month < today()).map((month) => [month, earnedIn(call, month)]),
    );
  },
  'GET turnover/paid-in-amount': (call) => Object.values(paidInByDay(call)).reverse(),
  'GET turnover/summary-header': (call) => {
    need(call.params, 'stadium_id', 'bill_stage', 'channel_code');
    const { fen, count } = tally(
      onlineSalesIn(call, [call.params.valid_time_start, call.params.valid_time_end]),
      'fee',
    );
    return [
      totalsOf(matching(call)),
      { total_cost: fen, total_fee: fen, total_settle: fen, total_counts: count },
    ];
  },
};
