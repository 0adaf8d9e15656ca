/*
 * Works out a venue's income, costs and profit for a period and lists the rows behind the figures.
 * Income comes from finished orders and card sales, costs and other income from the fees that
 * users enter. `rowsByType` supplies the rows both for the sums and for the list route, so a
 * figure and its list agree. The report's lines carry the parameters with which the app asks for
 * that list or edits a fee.
 */
import { dayjs, now } from 'kovan-util/clock';
import { toYuanWithFen } from 'kovan-util/money';
import type { OrderSeed } from '../../data/orders';
import { pageOf, stamp } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { billsOfLine, orderRow, saleRow } from '../orders/settlements';
import { ordersCreatedIn, ordersPlayedIn, type Period, salesIn, spanOf, tally } from '../orders/turnover';
import { venueOf } from '../venue';
import { amountOf, enterFee, feeItems, feesIn, incomeItems } from './fees';

/**
 * Returns the period from the start of `first` to the end of `last`. It is empty if either date is missing.
 */
function periodOf(first: string, last: string): Period {
  const [start] = spanOf('day', first || undefined);
  // The end is exclusive: it is the end of the last day as `spanOf` gives it. An empty period has
  // the same start and end.
  return first && last ? [start, spanOf('day', last)[1]] : [start, start];
}

/**
 * `filters` is spread last, so a `bill_stage` in it would replace the 4.
 */
export const finishedOrdersIn = (call: Call, period: Period, filters: object = {}) =>
  ordersPlayedIn(call, period, { bill_stage: 4, ...filters });

export const earningIn = (call: Call, period: Period) => tally(finishedOrdersIn(call, period), 'cost').fen;

/**
 * The amount moves to `money`, which `sumOf` adds up. `cost` is overwritten, so these rows can't
 * be summed by it.
 */
const rowOf = (order: OrderSeed) => ({
  ...orderRow(order),
  money_title: '金额',
  money: order.cost,
  cost: -1,
});

/**
 * The rows behind each figure, by `list_type`. `currency` leaves out payments by membership card: that money
 * came in when the card was sold.
 */
const rowsByType: Record<string, (call: Call, period: Period, filters?: object) => Record<string, any>[]> = {
  // `filters` has an effect on `earning` alone; the other two kinds ignore it.
  advance: (call, period) => salesIn(call, period).map(saleRow),
  currency: (call, period) =>
    [
      ...ordersCreatedIn(call, period, { pay_status: 1, un_channel_code: 'stadium_balance' }).map(rowOf),
      ...salesIn(call, period).map(saleRow),
    ].sort((one, other) => other.created_time.localeCompare(one.created_time)),
  earning: (call, period, filters) => finishedOrdersIn(call, period, filters).map(rowOf),
};

const sumOf = (call: Call, list: string, period: Period, filters?: object) =>
  tally(rowsByType[list](call, period, filters), 'money').fen;

/**
 * `cost` stays a number in fen, while `value` is the same amount as text in yuan.
 */
const line = (name: string, cost: number, more: object = {}) => ({
  name,
  cost,
  value: `${toYuanWithFen(cost)}元`,
  ...more,
});

/**
 * The click carries the item's code and current amount, so the app can edit this fee and send the
 * code back to 'finance/update-item'.
 */
const editable = ({ name, code, fen }: { name: string; code: string; fen: number }, is_add = false) =>
  line(name, fen, {
    is_add,
    click: { key: 'edit', param: { item_name: name, item_code: code, total_money: fen } },
  });

/** Payment channels, as the report groups them. */
const payments = {
  线上支付: 'wechat_app,balance',
  会员卡支付: 'stadium_balance',
  线下及未收款: 'off_line,un_pay',
};

export function profitIn(call: Call, period: Period) {
  const [earning, cost] = [earningIn(call, period), tally(feesIn(call, period), 'fen').fen];
  const other = tally(feesIn(call, period, incomeItems), 'fen').fen;
  // Earnings of 1000 with costs of 300 and other income of 50 give a net of 750.
  return { earning, cost, other, net: earning - cost + other };
}

function report(call: Call, period: Period) {
  const { earning, cost, other, net } = profitIn(call, period);
  // The period's end is exclusive, so one second is taken off to land on its last day. `periodOf`
  // widens these times to whole days again when the app sends them back.
  const days = { valid_time_start: period[0], valid_time_end: stamp(dayjs(period[1]).subtract(1, 'second')) };
  // The click's `pay_channels` returns to 'finance/list-for-earning', which uses it as
  // `channel_code`, the same filter as in this sum.
  const byPayment = Object.entries(payments).map(([name, channel_code]) =>
    line(name, sumOf(call, 'earning', period, { channel_code }), {
      desc: name,
      click: { key: 'bill', param: { ...days, list_type: 'earning', pay_channels: channel_code } },
    }),
  );
  const adds = { is_add: true };
  // Non-operating costs and income tax are fixed at 0 here, which is why total and net profit both
  // show `net`.
  const sections = [
    line('一、营业收入', earning, {
      items: [line('订场收入', earning, { ...adds, click: { key: 'bill' }, items: byPayment })],
    }),
    line('二、营业成本', cost, { items: feesIn(call, period).map((fee) => editable(fee)) }),
    {
      name: '三、利润',
      value: '',
      items: [
        line('营业利润', earning - cost, adds),
        line('其他营业收入', other, {
          ...adds,
          is_expand: true,
          items: feesIn(call, period, incomeItems).map((fee) => editable(fee, true)),
        }),
        editable({ name: '营业外支出', code: 'other_cost', fen: 0 }),
        line('利润总额', net, adds),
        editable({ name: '所得税', code: 'income_tax', fen: 0 }),
        line('净利润', net, adds),
      ],
    },
  ];
  return {
    profit_money: earning - cost,
    earning_money: earning,
    cost_money: cost,
    items: { items: sections },
  };
}

function quarterBefore(count: number) {
  // Goes back to the first month of the quarter, then `count` quarters further. In May, `month()`
  // is 4, so a count of 1 subtracts 1 + 3 months and gives January, the first quarter.
  const start = now()
    .startOf('month')
    .subtract((now().month() % 3) + 3 * count, 'month');
  return {
    title: `${start.year()}年第${start.month() / 3 + 1}季度`,
    date_start: start.format('YYYY-MM-DD'),
    date_end: start.add(2, 'month').endOf('month').format('YYYY-MM-DD'),
  };
}

export const books: Routes = {
  'GET finance/month-realtime': (call) => {
    requireFields(call.params, 'stadium_id', 'date_start', 'date_end');
    const { date_start, date_end } = call.params;
    const period = periodOf(date_start, date_end);
    // Leaves `usual` out of the reply and fills in each item's amount for the month of
    // `date_start` as `amountOf` finds it.
    const filled = (items: typeof feeItems) =>
      items.map(({ usual: _, ...item }) => ({ ...item, cost: amountOf(call, date_start, item.code) }));
    return {
      advance_money: sumOf(call, 'advance', period),
      bill_money: sumOf(call, 'currency', period),
      earning_money: earningIn(call, period),
      cost_money: profitIn(call, period).cost,
      items: filled(feeItems),
      income_items: filled(incomeItems),
    };
  },
  'POST finance/update-item': (call) => {
    requireFields(
      call.params,
      'stadium_id',
      'valid_time_start',
      'valid_time_end',
      'item_name',
      'item_code',
      'fee',
      'is_tax',
    );
    const { valid_time_start, item_code, fee } = call.params;
    // The code has to be known before anything is stored; it may belong to a cost or to other
    // income.
    if (![...feeItems, ...incomeItems].some(({ code }) => code === item_code)) refuse('费用项目不存在');
    // Digits alone pass, so a negative or fractional fee is refused.
    if (!/^\d+$/.test(fee)) refuse('参数错误：fee 必须是整数');
    enterFee(call, valid_time_start, item_code, Number(fee));
    return {};
  },
  'GET finance/report': (call) => {
    requireFields(call.params, 'stadium_id', 'is_sample');
    return report(call, periodOf(call.params.date_start, call.params.date_end));
  },
  'GET finance/quarter-list': (call) => {
    requireFields(call.params, 'stadium_id');
    // Lists the current quarter and one more for each full 90 days online: 200 days give 1 + 2 = 3
    // quarters. A venue without `online_days` gets just the current one.
    return Array.from({ length: 1 + Math.floor((venueOf(call).online_days ?? 0) / 90) }, (_, count) =>
      quarterBefore(count),
    );
  },
  'GET finance/list-for-earning': (call) => {
    const { params } = call;
    requireFields(params, 'stadium_id');
    const period = periodOf(params.valid_time_start, params.valid_time_end);
    // Handled before the dates are required, so they are optional for this list; without them the
    // period is empty.
    if (params.list_type === 'tax') {
      const items = [
        { title: '营业收入', money_title: '（已结束订单）', money: earningIn(call, period) },
        { title: '预收账款', money_title: '（会员卡）', money: sumOf(call, 'advance', period) },
      ];
      return { items };
    }
    requireFields(params, 'valid_time_start', 'valid_time_end');
    // Types without an entry of their own are left to `billsOfLine`.
    if (!Object.hasOwn(rowsByType, params.list_type)) return billsOfLine(call);
    const rows = rowsByType[params.list_type](call, period, { channel_code: params.pay_channels });
    // The count and the total cover all matching rows, not just the page that is sent.
    return { items: pageOf(rows, params), total_count: rows.length, total_money: tally(rows, 'money').fen };
  },
};
