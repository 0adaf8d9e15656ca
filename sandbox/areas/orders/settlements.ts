import { endText } from 'kovan-stadium/time';
import { dayjs, now } from 'kovan-util/clock';
import { settleTypes } from '../../../src/stores/finance/codes';
import type { SaleSeed } from '../../data/ledger';
import { channels, isPaidOnline, type OrderSeed } from '../../data/orders';
import { pageOf, stamp } from '../../replies';
import { type Call, type Routes, refuse, requireFields, type SandboxUser } from '../../types';
import { perWorld, type World } from '../../world';
import { feeDetails } from '../finance/breakdowns';
import { defaultSettleTypeOf, payoutOf } from '../finance/payout';
import {
  creditedSales,
  isWithin,
  ordersEndingIn,
  ordersOfKind,
  partnerShareOf,
  statement,
} from '../finance/statement';
import { venueOf } from '../venue';
import { asReplyFields, type Period, tally } from './turnover';

/** A settlement: the transfer of what a venue earned from `date_from` to `date_end`, both included. */
export interface SettlementSeed {
  id: number;
  stadium_id: number;
  date_from: string;
  date_end: string;
  created_time: string;
  [more: string]: any;
}

export function newSettlement(
  world: World,
  stadium_id: number,
  period: Period,
  settle_type = 0,
): SettlementSeed {
  const { items, settle_money, unsettle_money } = statement(world, stadium_id, period, settle_type);
  return {
    id: world.nextId(),
    stadium_id,
    date_from: period[0],
    date_end: period[1],
    items: JSON.stringify(items),
    earning: settle_money,
    settle_money,
    total_money: settle_money,
    fee: unsettle_money,
    settle_type,
    exchange_fee: 0,
    exchange_rate: 0,
    audit_status: 1,
    invoice_status: 0,
    audit_time: '',
    created_time: stamp(),
  };
}

/**
 * Returns the periods that are already settled, newest first: three months if the venue is paid monthly,
 * otherwise six weeks.
 */
function settledPeriods(settle_type: number) {
  if (settle_type === 5)
    return [1, 2, 3]
      .map((count) => now().subtract(count, 'month'))
      .map((month) => [month.startOf('month'), month.endOf('month')] as const);
  return [7, 14, 21, 28, 35, 42]
    .map((days) => now().subtract(days, 'day').endOf('day'))
    .map((end) => [end.subtract(6, 'day').startOf('day'), end] as const);
}

/** All settlements. The latest three of each venue have no invoice yet. */
export const settlementsOf = perWorld((world) =>
  world.venues.flatMap(({ id }) => {
    const usualType = defaultSettleTypeOf(id);
    return settledPeriods(usualType)
      .map(([start, end], index): SettlementSeed => {
        const time = end.add(1, 'day').format('YYYY-MM-DD 10:00:00');
        const settled = newSettlement(world, id, [stamp(start), stamp(end)], usualType);
        return {
          ...settled,
          created_time: time,
          audit_time: time,
          audit_status: 2,
          invoice_status: Number(index > 2),
        };
      })
      .filter(({ earning }, index) => index < 2 || earning > 0);
  }),
);

/** Whether the order's money is already part of a settlement. */
export const isSettled = (world: World, order: OrderSeed) =>
  isPaidOnline(order) &&
  settlementsOf(world).some(
    ({ stadium_id, date_from, date_end }) =>
      stadium_id === order.stadium_id && isWithin(order.valid_time_end, [date_from, date_end]),
  );

/** Returns the settlements that the venue got last month. Their invoices are due before the next transfer. */
export function settlementsOfLastMonth(world: World, venue: number) {
  const month = now().subtract(1, 'month').format('YYYY-MM');
  return settlementsOf(world).filter((one) => one.stadium_id === venue && one.created_time.startsWith(month));
}

/**
 * Returns the period of the open statement: from the end of the last settlement until now, as orders that
 * haven't been played yet can still be cancelled. With split payments, and at AI venues that are paid
 * monthly, it starts with the calendar month.
 */
function openPeriod(world: World, venue: number): Period {
  const { settle_type } = payoutOf(world, venue);
  const venueSettlements = settlementsOf(world).filter(({ stadium_id }) => stadium_id === venue);
  const thisMonth = now().startOf('month');
  const previousMonth: Period = [
    stamp(thisMonth.subtract(1, 'month')),
    stamp(thisMonth.subtract(1, 'second')),
  ];
  // With split payments, the previous month stays open until its fees are paid.
  const isPaid = venueSettlements.some((one) => one.settle_type === 2 && one.date_from === previousMonth[0]);
  if (settle_type === 2 && !isPaid && statement(world, venue, previousMonth, 2).unsettle_money)
    return previousMonth;
  if (settle_type === 2 || settle_type === 5) return [stamp(thisMonth), stamp()];
  const last = venueSettlements
    .map(({ date_end }) => date_end)
    .sort()
    .at(-1);
  return [stamp(last ? dayjs(last).add(1, 'second') : now().startOf('day')), stamp()];
}

const openStatementOf = (world: World, venue: number) =>
  statement(world, venue, openPeriod(world, venue), payoutOf(world, venue).settle_type);

/**
 * Returns what each of the manager's venues can transfer out, in fen. Leaves out venues that the platform
 * pays monthly, and those without a balance.
 */
export const accountsOf = (world: World, { id: user, isSub }: SandboxUser) =>
  world.venues
    .filter(({ staff }) => !isSub && staff.some((one) => one.user === user))
    .flatMap(({ id: stadium_id }) => {
      const { settle_type, settle_money } = openStatementOf(world, stadium_id);
      const isMonthly = settle_type === settleTypes.split || settle_type === settleTypes.aiMonth;
      return isMonthly || settle_money <= 0 ? [] : { stadium_id, balance: settle_money };
    });

export const openStatement = (call: Call) => openStatementOf(call.world, venueOf(call).id);

const settlementOf = ({ world }: Call, id: unknown) =>
  settlementsOf(world).find((one) => one.id === Number(id)) ?? refuse('结算记录不存在');

const matchingSettlements = (call: Call) => {
  const { id } = venueOf(call);
  const { month = '', invoice_status = -1 } = call.params;
  return settlementsOf(call.world).filter(
    (one) =>
      one.stadium_id === id &&
      one.created_time.startsWith(month) &&
      (Number(invoice_status) < 0 || one.invoice_status === Number(invoice_status)),
  );
};

export const orderRow = (order: OrderSeed) => ({
  id: order.id,
  title: `${dayjs(order.valid_time_start).format('MM.DD HH:mm')}-${endText(order.valid_time_end)} ${order.ground_names.join('、')}`,
  created_time: order.created_time,
  channel_name: order.channel_name,
  money_title: '入账',
  money: order.settle as number,
  cost: order.cost,
  params: { version: 4 },
});

/**
 * The label and the amount to show for an order, by `list_type`. Other lists show what the venue is credited.
 */
const moneyByListType: Record<string, (order: OrderSeed) => { money_title: string; money: number }> = {
  income: ({ cost }) => ({ money_title: '收入', money: cost }),
  card_share: (order) => ({ money_title: '分成', money: partnerShareOf(order) }),
};

export const saleRow = ({ id, fee, recharge_present, created_time, channel_code }: SaleSeed) => ({
  id,
  title: '会员卡',
  extra: fee + recharge_present,
  created_time,
  channel_name: channels[channel_code],
  money_title: '售价',
  money: fee,
  cost: -1,
  params: { is_old: 1 },
});

/** Returns the orders or card sales behind a line of a statement, with the texts that the screen shows. */
export function billsOfLine(call: Call) {
  requireFields(call.params, 'valid_time_start', 'valid_time_end');
  const { world, params } = call;
  const { id } = venueOf(call);
  const { valid_time_start: from, valid_time_end: to } = params;
  // End one second earlier if the period ends at midnight: periods include their last second, and this one
  // must not include the start of the next day.
  const period: Period = [from, to.endsWith(' 00:00:00') ? stamp(dayjs(to).subtract(1, 'second')) : to];
  const orders = ordersEndingIn(world, id, period).filter((order) =>
    params.paid_by ? params.paid_by.split(',').includes(order.channel_code) : isPaidOnline(order),
  );
  const isSales = params.list_type === 'vip_recharge_bill';
  const rows: { money: number; cost: number }[] = isSales
    ? creditedSales(world, id, period).map(saleRow)
    : ordersOfKind(orders, Number(params.settle_type)).map((order) => ({
        ...orderRow(order),
        ...moneyByListType[params.list_type]?.(order),
      }));
  return {
    items: pageOf(rows, params),
    ...asReplyFields(tally(rows, 'money'), 'total_money', 'total_count'),
    total_cost: isSales ? -1 : tally(rows, 'cost').fen,
  };
}

export const settlements: Routes = {
  'GET settlement-record/info': (call) => settlementOf(call, call.params.id),
  'GET settlement-record/during-date': (call) => {
    const [date_from, date_to] = openPeriod(call.world, venueOf(call).id);
    return { date_from, date_to };
  },
  'GET settlement-record/list': (call) => {
    const rows = matchingSettlements(call);
    return { total: rows.length, data: pageOf(rows, call.params) };
  },
  'GET settlement-record/calculate': (call) => {
    const rows = matchingSettlements(call);
    return { total: tally(rows, 'earning').fen, counts: rows.length, fee: tally(rows, 'fee').fen };
  },
  'GET settlement-record/can-settlement1': (call) => openStatement(call).items,
  'GET settlement-record/item-detail': (call) => {
    if (!Number(call.params.settle_id)) return openStatement(call);
    const settled = settlementOf(call, call.params.settle_id);
    return { ...settled, items: JSON.parse(settled.items) };
  },

  'GET bill/list-for-earning': billsOfLine,
  'GET bill/list-for-settle-v2': (call) => {
    const venueSettlements = settlementsOf(call.world).filter(
      ({ stadium_id }) => stadium_id === venueOf(call).id,
    );
    return call.params.fee_kind ? feeDetails(call, venueSettlements) : billsOfLine(call);
  },
};
