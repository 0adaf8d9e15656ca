/*
 * Calculates the figures on the home screen's cards. Most functions here take the same path:
 * `spanOf` gives the day or month, a helper from the turnover code selects orders or sales,
 * `tally` and `addTallies` turn them into a sum and a count, and `asReplyFields` puts these under
 * the names that the app expects. Nothing is stored between calls. What differs, and matters when
 * changing a figure, is whether orders are selected by when they were created or by when they are
 * played.
 */
import { dayjs, now, today } from 'kovan-util/clock';
import { stamp } from '../../replies';
import type { Call } from '../../types';
import { accountOf } from '../finance/account';
import { earningIn } from '../finance/books';
import { payoutKinds } from '../finance/payout';
import { hasNewOrders } from '../orders';
import { matchingOrders } from '../orders/matching';
import { openStatement } from '../orders/settlements';
import {
  addTallies,
  asReplyFields,
  manualOrderSums,
  online,
  onlineSalesIn,
  ordersCreatedIn,
  ordersPlayedIn,
  paidByCard,
  played,
  received,
  spanOf,
  tally,
} from '../orders/turnover';
import { isAI, venueOf } from '../venue';

/**
 * The names are easy to mix up: `manual_paid` holds the sums paid outside the platform, and
 * `manual_paid_kovan` those in `paid`. The total covers both and the unpaid ones. `todayBill` and
 * `situation` share this, but pass sums over different selections of orders.
 */
const manualFigures = ({ unpaid, paid, outside }: ReturnType<typeof manualOrderSums>) => ({
  ...asReplyFields(addTallies(unpaid, paid, outside), 'manual_total_fee', 'manual_total_count'),
  ...asReplyFields(unpaid, 'manual_unpaid', 'manual_unpaid_count'),
  ...asReplyFields(outside, 'manual_paid', 'manual_paid_count'),
  ...asReplyFields(paid, 'manual_paid_kovan', 'manual_paid_kovan_count'),
});

/**
 * The turnover is orders plus card sales. What was paid by card is reported beside it and not
 * added, and has its own total of orders and purchases. A player counts once for each mobile
 * number, so three orders from two numbers give a `player_count` of 2.
 */
export function todayBill(call: Call) {
  const day = spanOf('day');
  const { bills, sales } = received(call, day);
  const card = paidByCard(call, day);
  return {
    ...asReplyFields(addTallies(bills, sales), 'turnover_total', 'turnover_count'),
    ...asReplyFields(bills, 'bill_total', 'bill_count'),
    ...asReplyFields(sales, 'recharge_total', 'recharge_count'),
    ...asReplyFields(addTallies(card.bills, card.purchases), 'bill_card_total', 'card_bill_count'),
    ...asReplyFields(card.bills, 'vip_bill_money', 'vip_bill_count'),
    ...asReplyFields(card.purchases, 'vip_consume_money', 'vip_consume_count'),
    ...manualFigures(manualOrderSums(call, day)),
    player_count: new Set(ordersCreatedIn(call, day).map(({ user_mobile }) => user_mobile)).size,
  };
}

export function todayPlay(call: Call) {
  const day = spanOf('day');
  // Assumes four players on each court: an order for two courts counts as eight, and two orders
  // for the same court count separately.
  const countPlayers = (bill_stage: string) =>
    4 * ordersPlayedIn(call, day, { bill_stage }).flatMap(({ ground_ids }) => ground_ids).length;
  return { ...played(call, day), user_count: countPlayers('2'), user_flow_count: countPlayers('2,4') };
}

/** Counts orders by the date on which they are played, like the list that opens from the home screen. */
export function bills(call: Call) {
  // Status 1 is a valid order and 3 a cancelled one.
  const count = (unit: 'day' | 'month', bill_status: number) =>
    ordersPlayedIn(call, spanOf(unit), { bill_status }).length;
  return {
    today_count: count('day', 1),
    today_cancel: count('day', 3),
    month_count: count('month', 1),
    month_cancel: count('month', 3),
    has_new: hasNewOrders(call),
  };
}

export function settlement(call: Call) {
  const { settle_type, settle_money, unsettle_money, settle_start_time } = openStatement(call);
  const { method } = payoutKinds[settle_type]!;
  const account = accountOf(call).data;
  // Shows the bank's name with the last four digits of the card, such as "(1234)". Without an
  // account or a card number the result is empty, and the title falls back to an empty string.
  const bank = account?.card_no && `${account.bank_name}(${account.card_no.slice(-4)})`;
  // Only method -1 shows the month in which the open statement begins. Other negative methods show
  // today's date, and the rest don't use `period`, since their title is the bank account.
  const period = method === -1 ? dayjs(settle_start_time).format('YYYY.MM') : now().format('YYYY.MM.DD');
  const card = { method, title: method < 0 ? period : bank || '', setting_status: account ? 1 : 0 };
  // Every method but 0 shows the open statement. For method 0, both amounts are calculated from
  // this month's online orders instead: those in stage 4 plus the card sales make up `money`, and
  // those in stages 1 and 2 `settled_money`. They use the `settle` field, not the full cost.
  if (method !== 0) return { ...card, money: settle_money, settled_money: unsettle_money };
  const month = spanOf('month');
  const credited = (bill_stage: string) =>
    tally(ordersPlayedIn(call, month, { ...online, bill_stage }), 'settle');
  return {
    ...card,
    money: addTallies(credited('4'), tally(onlineSalesIn(call, month), 'fee')).fen,
    settled_money: credited('1,2').fen,
  };
}

export const businessTime = (call: Call) => {
  const { business_clock_start: start, business_clock_end: end } = venueOf(call);
  // Opening from 9 to 22 gives 13 hours and the text "9:00-22:00". Hours below 10 get no leading
  // zero.
  return { is_ai: isAI(call), hours: end - start, times: [`${start}:00-${end}:00`] };
};

export function situation(call: Call) {
  const date = call.params.date || today();
  const day = spanOf('day', date);
  const orders = ordersPlayedIn(call, day);
  const ordersAt = (hour: number) => {
    const time = stamp(dayjs(date).startOf('day').add(hour, 'hour'));
    // An order counts at each full hour that it covers, without the one at which it ends: 09:00 to
    // 11:00 counts at 9 and 10, and 09:30 to 10:30 only at 10.
    return orders.filter(
      ({ valid_time_start, valid_time_end }) => valid_time_start <= time && valid_time_end > time,
    );
  };
  // Orders by players count only once they are paid, whereas those entered by hand count either
  // way, because `manualFigures` lists the unpaid ones separately.
  const byPlayers = tally(ordersPlayedIn(call, day, { pay_status: 1, deal_by: 1 }), 'cost');
  const byHand = tally(ordersPlayedIn(call, day, { deal_by: 2 }), 'cost');
  // Has all hours from 0 to 23 as keys, even outside the opening times, with 0 where nobody plays.
  return {
    graph: Object.fromEntries(Array.from({ length: 24 }, (_, hour) => [hour, ordersAt(hour).length])),
    ...asReplyFields(addTallies(byPlayers, byHand), 'total_receive', 'total_receive_count'),
    ...asReplyFields(byHand, 'manual_receive', 'manual_receive_count'),
    ...asReplyFields(byPlayers, 'kovan_receive', 'kovan_receive_count'),
    ...manualFigures(manualOrderSums(call, day, ordersPlayedIn)),
  };
}

/** Counts the orders that aren't over and whose players the venue hasn't contacted yet. */
export const uncontactedOrders = (call: Call) => ({
  total: matchingOrders(call, { version: 3, bill_status: 1, bill_stage: '1,2', has_talk: 1 }).filter(
    ({ is_talk }) => !is_talk,
  ).length,
});

export const income = (call: Call) => ({
  total: earningIn(call, spanOf('month')),
});
