import { toYuanWithFen } from 'kovan-util/money';
import { settleTypes } from '../../../src/stores/finance/codes';
import { salesOf } from '../../data/ledger';
import { isPaidOnline, type OrderSeed, onlineChannels, ordersOf, venueShareOf } from '../../data/orders';
import type { World } from '../../world';
import { totalsOf } from '../orders';
import { type Period, tally } from '../orders/turnover';
import { withdrawalsOf } from './payout';

/** Whether a time is in the period. Both ends are included, because the next period begins a second later. */
export const isWithin = (time: string, [from, to]: Period) => time >= from && time <= to;

export const wholeDays = (from: string, to: string): Period => [`${from} 00:00:00`, `${to} 23:59:59`];

/** Returns a venue's orders that end in the period. Cancelled ones don't count. */
export const ordersEndingIn = (world: World, venue: number, period: Period): OrderSeed[] =>
  ordersOf(world).filter(
    ({ stadium_id, bill_status, valid_time_end }) =>
      stadium_id === venue && bill_status === 1 && isWithin(valid_time_end, period),
  );

/**
 * Returns the card sales that players have paid through the platform. Leaves out sales at the counter, whose
 * money the venue already has.
 */
export const creditedSales = (world: World, venue: number, period: Period) =>
  salesOf(world).filter(
    (sale) => sale.stadium_id === venue && isPaidOnline(sale) && isWithin(sale.created_time, period),
  );

/** Sources of a venue's income. `color` is the source's colour in the chart. */
export const incomeSources = [
  { name: '线上支付', color: '#FFBC00', channels: onlineChannels },
  { name: '会员卡支付', color: '#008CFE', channels: ['stadium_balance'] },
  { name: '非平台交易', color: '#14794A', channels: ['off_line'] },
  { name: '未收款', color: '#F03B6F', channels: ['un_pay'] },
];

export const ordersPaidBy = (orders: OrderSeed[], channels: string[]) =>
  orders.filter(({ channel_code }) => channels.includes(channel_code));

/** Filters orders by kind: 7 for club orders, 1 for all others. Without a kind, returns all. */
export const ordersOfKind = (orders: OrderSeed[], kind: number) =>
  kind ? orders.filter(({ settle_type }) => (settle_type === 7) === (kind === 7)) : orders;

export const statementLine = (name: string, fen: number, more: object = {}) => ({
  name,
  value: toYuanWithFen(fen),
  ...more,
});

export const asParams = ([valid_time_start, valid_time_end]: Period) => ({
  valid_time_start,
  valid_time_end,
});

export const feeKinds = {
  paying: { name: '付款手续费', rate: 0.006 },
  paidOut: { name: '转出手续费', rate: 0.001 },
};

export const transactionFee = (orders: OrderSeed[], rate: number) =>
  Math.round(totalsOf(orders).total_settle * rate);

/**
 * Returns the partner's share of an order, in fen. If a membership card paid, the venue has received this
 * share as well, and owes it to the partner.
 */
export const partnerShareOf = ({ cost }: OrderSeed) => cost - venueShareOf(cost);

/**
 * Returns what a venue with split payments owes, and the lines for its statement. The venue owes the
 * partner's share of all orders paid by membership card, less a tenth that the partner returns.
 */
function splitPaymentFees(orders: OrderSeed[], period: object) {
  const share = ordersPaidBy(orders, ['stadium_balance']).reduce(
    (sum, order) => sum + partnerShareOf(order),
    0,
  );
  const back = Math.round(share / 10);
  const cause = statementLine('会员卡订场分成', -share, {
    ext_desc: '球友用会员卡支付的订单，分成未能实时扣除',
    click: { key: 'bill', param: { ...period, list_type: 'card_share', paid_by: 'stadium_balance' } },
  });
  return {
    owed: share - back,
    lines: [
      statementLine('场馆应付分成', -share, { code: 'deduct', fee: share, items: [cause] }),
      statementLine('合作方返还', back, { code: 'return', fee: back }),
    ],
  };
}

/**
 * Returns the statement of a period. The sum of its lines is `settle_money` minus `unsettle_money`, the
 * amount that the venue owes.
 */
export function statement(world: World, venue: number, span: Period, settle_type = 0) {
  const all = ordersEndingIn(world, venue, span);
  const orders = all.filter(isPaidOnline);
  const sales = tally(creditedSales(world, venue, span), 'fee');
  const withdrawn = tally(
    withdrawalsOf(world).filter((one) => one.stadium_id === venue && isWithin(one.created_time, span)),
    'fen',
  );
  const period = asParams(span);
  const line = (name: string, rows: OrderSeed[], more: object = {}) =>
    statementLine(name, totalsOf(rows).total_settle, {
      desc: name,
      value_desc: `（${rows.length}单）`,
      click: { key: 'bill', param: { ...period, label: name, route: 'BillListForWaitingSettle', ...more } },
    });
  const kinds = [line('普通订单', ordersOfKind(orders, 1), { settle_type: 1 })];
  const club = ordersOfKind(orders, 7);
  if (club.length) kinds.push(line('俱乐部订单', club, { settle_type: 7 }));

  const { total_settle } = totalsOf(orders);
  const feeLines = Object.entries(feeKinds).map(([fee_kind, { name, rate }]) => {
    const fee = transactionFee(orders, rate);
    const click = { key: 'cost_pay', param: { ...period, fee_kind, route: 'SettledAccountDetailForSMSFee' } };
    return { name, fee, value: `${toYuanWithFen(-fee)}元`, click };
  });
  const totalFee = feeLines.reduce((sum, { fee }) => sum + fee, 0);
  const paymentFeeLine = statementLine('第三方支付手续费', -totalFee, { items: feeLines });
  const fees = settle_type === settleTypes.split ? splitPaymentFees(all, period) : { owed: 0, lines: [] };
  const due = total_settle + sales.fen - totalFee - withdrawn.fen;
  const salesLine = statementLine('会员卡销售', sales.fen, {
    desc: '会员卡销售',
    value_desc: `（${sales.count}单）`,
    click: { key: 'bill', param: { ...period, list_type: 'vip_recharge_bill' } },
  });
  return {
    items: [
      ...fees.lines,
      { ...line('订场收入', orders), is_expand: true, items: kinds },
      ...(sales.count ? [salesLine] : []),
      ...(withdrawn.count ? [statementLine('场馆账户返还', -withdrawn.fen)] : []),
      statementLine('其它', -totalFee, { items: [paymentFeeLine] }),
    ],
    settle_start_time: period.valid_time_start,
    settle_end_time: period.valid_time_end,
    settle_money: due,
    pure_earning: due,
    unsettle_money: fees.owed,
    settle_type,
    unsettle_time: '',
  };
}
