/*
 * Builds the monthly business report of a venue. The route works out the chosen month and the one
 * before, fetches profit and finished orders for both, and hands them to one helper for each
 * section. The helpers turn orders or sales into counts by day or hour, totals, averages and top
 * players, while `growth` compares a figure with the month before. Amounts are added up by
 * `tally`, whose `fen` is the sum and `count` the number of rows.
 */
import { dayjs } from 'kovan-util/clock';
import { memberCards, membersOf } from '../../data/members';
import { type Call, type Routes, requireFields } from '../../types';
import { type Period, salesIn, spanOf, tally } from '../orders/turnover';
import { countPlayersBefore } from '../players';
import { venueOf } from '../venue';
import { finishedOrdersIn, profitIn } from './books';

type Row = Record<string, any>;

/**
 * The rate has no sign; the direction is in the status. From 100 to 80 gives '20.0%' and -1. With
 * a previous value of 0 there is nothing to compare with, so the result is '0.0%' and 0.
 */
function growth(name: string, present: number, previous: number) {
  const rate = previous ? (100 * Math.abs(present - previous)) / Math.abs(previous) : 0;
  return {
    [`${name}_rate`]: `${rate.toFixed(1)}%`,
    [`${name}_rate_status`]: previous ? Math.sign(present - previous) : 0,
  };
}

/**
 * Counts how often each index occurs: length 3 with [0, 2, 2] gives [1, 0, 2]. Indexes outside the
 * range are ignored.
 */
const countByIndex = (length: number, indexes: number[]) =>
  Array.from({ length }, (_, index) => indexes.filter((one) => one === index).length);

/**
 * Has one slot for each day of the month in which the period starts; the 3rd is index 2. Just the
 * day of the month is read, so the times must lie in that month.
 */
const perDay = ([from]: Period, times: string[]) =>
  countByIndex(
    dayjs(from).daysInMonth(),
    times.map((time) => dayjs(time).date() - 1),
  );

/**
 * Returns the rows of the player with the highest total of `field`, or with the most rows if there is no
 * `field`.
 */
function rowsOfTopPlayer(rows: Row[], field?: string): Row[] {
  const weight = (playerRows: Row[]) => (field ? tally(playerRows, field).fen : playerRows.length);
  // Makes a group for each row, so a player with three rows appears three times. That doesn't
  // matter, as one group is taken. On a tie the player whose row comes first wins, because sorting
  // is stable.
  const groups = rows.map(({ user_id }) => rows.filter((row) => row.user_id === user_id));
  return groups.sort((one, other) => weight(other) - weight(one))[0] ?? [];
}

const average = (total: number, count: number) => (count ? Math.round(total / count) : 0);

function billFacts(period: Period, orders: Row[], previousOrders: Row[]) {
  const items = perDay(
    period,
    orders.map((order) => order.valid_time_start),
  );
  // Days without orders count as 0, so one such day makes the minimum 0.
  const [most, fewest] = [Math.max(...items), Math.min(...items)];
  // `indexOf` finds the first day with this count, so of several equal days the earliest is named.
  const dayWith = (count: number) => dayjs(period[0]).add(items.indexOf(count), 'day').format('M月D日');
  // Two different averages follow from this: `avg_count` is orders per day of the month,
  // `avg_money` is money per order.
  const { fen, count } = tally(orders, 'cost');
  return {
    items,
    current_month_count: count,
    current_month_money: fen,
    ...growth('count', count, previousOrders.length),
    ...growth('money', fen, tally(previousOrders, 'cost').fen),
    max_count: most,
    max_count_date: dayWith(most),
    min_count: fewest,
    min_count_date: dayWith(fewest),
    avg_count: average(count, items.length),
    avg_money: average(fen, count),
  };
}

function playerFacts(call: Call, period: Period, orders: Row[]) {
  const items = countByIndex(
    24,
    orders.map((order) => dayjs(order.valid_time_start).hour()),
  );
  // Leaves out hours without orders, so `low_line` names the quietest hour in which someone
  // played.
  const played = items.filter(Boolean);
  // An hour index of 19 gives '19:00-20:00'. Without orders, `Math.max()` of nothing is -Infinity,
  // which has no index, hence the check.
  const hourWith = (count: number) =>
    played.length ? `${items.indexOf(count)}:00-${items.indexOf(count) + 1}:00` : '';
  // Counts the players at the start and at the end of the period; the difference is how many were
  // added.
  const [countBefore, count] = period.map((time) => countPlayersBefore(call.world, venueOf(call).id, time));
  // Growth must exceed a tenth to count as rising: from 100 players, 111 is 'u' and 105 is 'f'.
  return {
    ...(count > 1.1 * countBefore ? { level: 'u', stage: '上升期' } : { level: 'f', stage: '平稳期' }),
    items,
    current_month_count: count,
    count_add: count - countBefore,
    ...growth('count', count, countBefore),
    max_bill_user: rowsOfTopPlayer(orders, 'cost')[0]?.username,
    max_play_user: rowsOfTopPlayer(orders)[0]?.username,
    high_line: hourWith(Math.max(...played)),
    low_line: hourWith(Math.min(...played)),
  };
}

/**
 * Members and card balances are taken as they stand now, whatever the month. The sales figures
 * cover the period.
 */
function memberFacts(call: Call, period: Period) {
  const { id } = venueOf(call);
  const members = membersOf(call.world).filter(({ stadium_id }) => stadium_id === id);
  const cards = tally(
    memberCards(call.world).filter(({ stadium_id }) => stadium_id === id),
    'balance',
  );
  const sales = salesIn(call, period);
  const top = rowsOfTopPlayer(sales, 'fee');
  return {
    items: perDay(
      period,
      sales.map((sale) => sale.created_time),
    ),
    user_total_count: members.length,
    user_total_money: cards.fen,
    user_avg_money: average(cards.fen, cards.count),
    bill_total_count: sales.length,
    bill_total_money: tally(sales, 'fee').fen,
    max_bill_user: members.find(({ user_id }) => user_id === top[0]?.user_id)?.user_name,
    max_total_money: tally(top, 'fee').fen,
    max_total_face: tally(top, 'fee').fen + tally(top, 'recharge_present').fen,
  };
}

/**
 * `side('到场率', [12, '%'])` gives that title with the items [{ value: 12, unit: '%' }].
 */
const side = (title: string, ...entries: [number, string][]) => ({
  title,
  items: entries.map(([value, unit]) => ({ value, unit })),
});

/**
 * The figures taken from the orders are the club's count and money and the talk's rate and counts.
 * The rest is fixed sample content.
 */
function onlineFacts(orders: Row[]) {
  const club = tally(
    orders.filter(({ settle_type }) => settle_type === 7),
    'cost',
  );
  const talks = orders.filter(({ is_talk }) => is_talk).length;
  // The talk rate is a whole percentage: 3 talks in 40 orders give 300 / 40 = 7.5, rounded to 8.
  return {
    online: {
      level: 'h',
      rate: 86,
      suggest: '线上运营良好，还可以这样提高：',
      suggest_list: ['每周在俱乐部发起一次活动', '向低峰时段打球的球友推送优惠'],
    },
    club: { rate: 64, total_count: club.count, total_money: club.fen, talk_count: 128 },
    talk: { rate: average(100 * talks, orders.length), total_count: orders.length, talk_count: talks },
    market: {
      total_user_count: 1260,
      items: [
        { left: side('短信推送', [3, '次'], [540, '人']), right: side('到场率', [12, '%']) },
        { left: side('优惠推送', [4, '次'], [720, '人']), right: side('到场率', [18, '%']) },
      ],
    },
  };
}

export const analysis: Routes = {
  'GET finance/ai-report': (call) => {
    requireFields(call.params, 'stadium_id', 'date_start', 'is_sample');
    // Sample reports ignore `date_start` and cover the current month: new venues have no earlier one.
    const month = spanOf('month', Number(call.params.is_sample) ? undefined : call.params.date_start);
    // Goes back from the start of the chosen month, so a sample report is compared with the month
    // before the current one.
    const previousMonth = spanOf('month', dayjs(month[0]).subtract(1, 'month').format('YYYY-MM-DD'));
    const [present, previous] = [profitIn(call, month), profitIn(call, previousMonth)];
    const [orders, previousOrders] = [finishedOrdersIn(call, month), finishedOrdersIn(call, previousMonth)];
    return {
      earning: {
        current_month: dayjs(month[0]).format('M月'),
        prev_month: dayjs(previousMonth[0]).format('M月'),
        current_month_earning: present.earning,
        prev_month_earning: previous.earning,
        current_month_profit: present.net,
        prev_month_profit: previous.net,
        ...growth('earning', present.earning, previous.earning),
        ...growth('profit', present.net, previous.net),
      },
      bill: billFacts(month, orders, previousOrders),
      member: playerFacts(call, month, orders),
      vip: memberFacts(call, month),
      business: onlineFacts(orders),
    };
  },
};
