import { dayjs } from 'kovan-util/clock';
import { type Call, type Routes, requireFields } from '../../types';
import { isAI, venueOf } from '../venue';
import { totalsOf } from '.';
import { matchingOrders, numbers } from './matching';
import { cardsSoldOnline } from './sales';
import { type Period, tally } from './turnover';

const monthlyWages = 480000;

/**
 * Returns how much the robot saves the venue in wages in a month. In the month when the equipment went live,
 * only the days since then count.
 */
function wages(call: Call, [from, to]: Period) {
  const days = dayjs(from).daysInMonth();
  const since = dayjs(venueOf(call).ai_online_time).startOf('day');
  const total_days = isAI(call) ? Math.min(days, Math.max(0, dayjs(to).diff(since, 'day'))) : 0;
  const fen = Math.round((monthlyWages * total_days) / days);
  return { total_cost: fen, total_settle: fen, total_origin: isAI(call) ? monthlyWages : 0, total_days };
}

export const savedWages = (call: Call, month: Period) => wages(call, month).total_cost;

function cards(call: Call, [from_time, to_time]: Period) {
  const { stadium_id } = call.params;
  const { fen, count } = tally(
    cardsSoldOnline({ ...call, params: { stadium_id, from_time, to_time, card_cate: 1 } }),
    'fee',
  );
  return { total_cost: fen, total_settle: fen, total_counts: count };
}

/**
 * Ignores the request's `include_kovan_time`: the order kinds already say whether the platform's hours count.
 */
const orders = (call: Call, _: Period, kinds: number[]) =>
  totalsOf(matchingOrders(call, { ...call.params, bill_type: kinds.join(), include_kovan_time: '' }));

type Count = (call: Call, period: Period, kinds: number[]) => Record<string, number>;

/**
 * Groups of order kinds, each with the function that adds it up. The reply has one entry for each requested
 * group, in this sequence.
 */
const groups: [kinds: number[], count: Count][] = [
  [[11, 12, 13, 14, 16], orders],
  [[15], cards],
  [[3, 7], orders],
  [[2], orders],
  [[17], orders],
  [[8], wages],
];
const premium = 17;

function summary(call: Call) {
  const { bill_type, valid_time_start, valid_time_end } = call.params;
  requireFields(call.params, 'stadium_id', 'bill_type', 'valid_time_start', 'valid_time_end');
  const requestedKinds = numbers(bill_type).filter((kind) => kind !== premium || isAI(call));
  return groups
    .filter(([kinds]) => kinds.some((kind) => requestedKinds.includes(kind)))
    .map(([kinds, count]) => count(call, [valid_time_start, valid_time_end], kinds));
}

/** The app's two requests for a month's income from the services, one for each tab of that page. */
const tabRequests = [
  { version: 2, bill_type: '11,12,13,14,16,3,7,15', un_channel_code: 'stadium_balance' },
  { bill_type: '2,17,8', pay_status: 1, channel_code: 'balance,wechat_app' },
];

/** Returns what the platform's services earned the venue in a month, in fen. */
export function earnedByServices(call: Call, [valid_time_start, valid_time_end]: Period) {
  const { stadium_id } = call.params;
  const month = { stadium_id, bill_status: 1, valid_time_start, valid_time_end };
  return tally(
    tabRequests.flatMap((request) => summary({ ...call, params: { ...request, ...month } })),
    'total_settle',
  ).fen;
}

export const serviceIncome: Routes = { 'GET turnover/summary': summary };
