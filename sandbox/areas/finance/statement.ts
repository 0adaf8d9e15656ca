import { toYuanWithFen } from 'kovan-util/money';
import { settleTypes } from '../../../src/stores/finance/codes';
import { salesOf } from '../../data/ledger';
import { isOnline, type OrderSeed, onlineChannels, ordersOf, settledOf } from '../../data/orders';
import type { World } from '../../world';
import { totalsOf } from '../orders';
import { type Period, tally } from '../orders/turnover';
import { paidOutOf } from './payout';

/** Both ends are included: the next period begins a second later. */
export const isWithin = (time: string, [from, to]: Period) => time >= from && time <= to;

export const wholeDays = (from: string, to: string): Period => [`${from} 00:00:00`, `${to} 23:59:59`];

/** An order counts when it ends. */
export const ordersIn = (world: World, venue: number, period: Period): OrderSeed[] =>
  ordersOf(world).filter(
    ({ stadium_id, bill_status, valid_time_end }) =>
      stadium_id === venue && bill_status === 1 && isWithin(valid_time_end, period),
  );

/** What players have paid for cards through the platform; the venue has what was paid at its counter. */
export const creditedSales = (world: World, venue: number, period: Period) =>
  salesOf(world).filter(
    (sale) => sale.stadium_id === venue && isOnline(sale) && isWithin(sale.created_time, period),
  );

/** What a venue's income is divided into; `color` is that of its share in a chart. */
export const incomeSources = [
  { name: '线上支付', color: '#FFBC00', channels: onlineChannels },
  { name: '会员卡支付', color: '#008CFE', channels: ['stadium_balance'] },
  { name: '非平台交易', color: '#14794A', channels: ['off_line'] },
  { name: '未收款', color: '#F03B6F', channels: ['un_pay'] },
];

export const paidBy = (orders: OrderSeed[], channels: string[]) =>
  orders.filter(({ channel_code }) => channels.includes(channel_code));

/** A statement knows club orders (7) and ordinary ones (1), which are all others. */
export const ofKind = (orders: OrderSeed[], kind: number) =>
  kind ? orders.filter(({ settle_type }) => (settle_type === 7) === (kind === 7)) : orders;

export const plain = (name: string, fen: number, more: object = {}) => ({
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

export const feeOf = (orders: OrderSeed[], rate: number) => Math.round(totalsOf(orders).total_settle * rate);

/** The partner's part of an order; what a card has paid went to the venue whole. */
export const shareOf = ({ cost }: OrderSeed) => cost - settledOf(cost);

/** What a venue with split payments owes: the partner's share of the orders paid by card, less a tenth. */
function feesOf(orders: OrderSeed[], period: object) {
  const share = paidBy(orders, ['stadium_balance']).reduce((sum, order) => sum + shareOf(order), 0);
  const back = Math.round(share / 10);
  const cause = plain('会员卡订场分成', -share, {
    ext_desc: '球友用会员卡支付的订单，分成未能实时扣除',
    click: { key: 'bill', param: { ...period, list_type: 'card_share', paid_by: 'stadium_balance' } },
  });
  return {
    owed: share - back,
    lines: [
      plain('场馆应付分成', -share, { code: 'deduct', fee: share, items: [cause] }),
      plain('合作方返还', back, { code: 'return', fee: back }),
    ],
  };
}

/** The statement of a period. Its lines add up to its sum. */
export function statement(world: World, venue: number, span: Period, settle_type = 0) {
  const all = ordersIn(world, venue, span);
  const orders = all.filter(isOnline);
  const sales = tally(creditedSales(world, venue, span), 'fee');
  const paidOut = tally(
    paidOutOf(world).filter((one) => one.stadium_id === venue && isWithin(one.created_time, span)),
    'fen',
  );
  const period = asParams(span);
  const line = (name: string, rows: OrderSeed[], more: object = {}) =>
    plain(name, totalsOf(rows).total_settle, {
      desc: name,
      value_desc: `（${rows.length}单）`,
      click: { key: 'bill', param: { ...period, label: name, route: 'BillListForWaitingSettle', ...more } },
    });
  const kinds = [line('普通订单', ofKind(orders, 1), { settle_type: 1 })];
  const club = ofKind(orders, 7);
  if (club.length) kinds.push(line('俱乐部订单', club, { settle_type: 7 }));

  const { total_settle } = totalsOf(orders);
  const charged = Object.entries(feeKinds).map(([fee_kind, { name, rate }]) => {
    const fee = feeOf(orders, rate);
    const click = { key: 'cost_pay', param: { ...period, fee_kind, route: 'SettledAccountDetailForSMSFee' } };
    return { name, fee, value: `${toYuanWithFen(-fee)}元`, click };
  });
  const charge = charged.reduce((sum, { fee }) => sum + fee, 0);
  const outside = plain('第三方支付手续费', -charge, { items: charged });
  const fees = settle_type === settleTypes.split ? feesOf(all, period) : { owed: 0, lines: [] };
  const due = total_settle + sales.fen - charge - paidOut.fen;
  const sold = plain('会员卡销售', sales.fen, {
    desc: '会员卡销售',
    value_desc: `（${sales.count}单）`,
    click: { key: 'bill', param: { ...period, list_type: 'vip_recharge_bill' } },
  });
  return {
    items: [
      ...fees.lines,
      { ...line('订场收入', orders), is_expand: true, items: kinds },
      ...(sales.count ? [sold] : []),
      ...(paidOut.count ? [plain('场馆账户返还', -paidOut.fen)] : []),
      plain('其它', -charge, { items: [outside] }),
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
