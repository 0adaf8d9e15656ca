import { dayjs, now } from 'kovan-util/clock';
import { toYuanWithFen } from 'kovan-util/money';
import type { SaleSeed } from '../../data/members';
import { channels, type OrderSeed, ordersOf } from '../../data/orders';
import { pageOf, stamp } from '../../replies';
import { type Call, need, type Routes, refuse } from '../../types';
import { part, type World } from '../../world';
import { wechatOrder } from '../payments';
import { venueOf } from '../venue';
import { billPage, totalsOf } from '.';
import { salesIn } from './turnover';

interface SettlementSeed {
  id: number;
  stadium_id: number;
  /** First and last day. */
  date_from: string;
  date_end: string;
  created_time: string;
  [more: string]: any;
}

const day = (time = now()) => time.format('YYYY-MM-DD');

const ordersIn = (world: World, venue: number, from: string, to: string): OrderSeed[] =>
  ordersOf(world).filter(
    ({ stadium_id, bill_status, valid_time_end }) =>
      stadium_id === venue &&
      bill_status === 1 &&
      valid_time_end.slice(0, 10) >= from &&
      valid_time_end.slice(0, 10) <= to,
  );

/** Orders that were paid through the platform; the venue has the money of all others already. */
const isOnline = ({ channel_code }: OrderSeed) => ['wechat_app', 'balance'].includes(channel_code);

/** A statement knows club orders (7) and ordinary ones (1), which are all others. */
const ofKind = (orders: OrderSeed[], kind: number) =>
  kind ? orders.filter(({ settle_type }) => (settle_type === 7) === (kind === 7)) : orders;

function statement(world: World, venue: number, from: string, to: string) {
  const orders = ordersIn(world, venue, from, to).filter(isOnline);
  const period = { valid_time_start: `${from} 00:00:00`, valid_time_end: `${to} 23:59:59` };
  const line = (name: string, rows: OrderSeed[], more: object = {}) => ({
    name,
    value: toYuanWithFen(totalsOf(rows).total_settle),
    is_expand: false,
    items: [] as object[],
    click: { key: 'bill', param: { ...period, label: name, ...more } },
  });
  const kinds = [line('普通订单', ofKind(orders, 1), { settle_type: 1 })];
  const club = ofKind(orders, 7);
  if (club.length) kinds.push(line('俱乐部订单', club, { settle_type: 7 }));
  const { total_settle } = totalsOf(orders);
  return {
    items: [{ ...line('订场收入', orders), is_expand: true, items: kinds }],
    settle_start_time: period.valid_time_start,
    settle_end_time: period.valid_time_end,
    settle_money: total_settle,
    pure_earning: total_settle,
    unsettle_money: 0,
    settle_type: 0,
    unsettle_time: '',
  };
}

function record(world: World, stadium_id: number, date_from: string, date_end: string): SettlementSeed {
  const { items, settle_money } = statement(world, stadium_id, date_from, date_end);
  return {
    id: world.nextId(),
    stadium_id,
    date_from,
    date_end,
    items: JSON.stringify(items),
    earning: settle_money,
    settle_money,
    total_money: settle_money,
    fee: 0,
    settle_type: 0,
    exchange_fee: 0,
    exchange_rate: 0,
    audit_status: 1,
    invoice_status: 0,
    audit_time: '',
    created_time: stamp(),
  };
}

/** The two weeks before this one are settled. */
export const settlementsOf = part((world) =>
  world.venues.flatMap(({ id }) =>
    [7, 14].map((days): SettlementSeed => {
      const end = now().subtract(days, 'day');
      const time = end.add(1, 'day').format('YYYY-MM-DD 10:00:00');
      const settled = record(world, id, day(end.subtract(6, 'day')), day(end));
      return { ...settled, created_time: time, audit_time: time, audit_status: 2, invoice_status: 1 };
    }),
  ),
);

function openPeriod(call: Call) {
  const { id } = venueOf(call);
  const last = settlementsOf(call.world).find(({ stadium_id }) => stadium_id === id);
  return { date_from: last ? day(dayjs(last.date_end).add(1, 'day')) : day(), date_to: day() };
}

function openStatement(call: Call) {
  const { date_from, date_to } = openPeriod(call);
  return statement(call.world, venueOf(call).id, date_from, date_to);
}

const settlementOf = ({ world }: Call, id: unknown) =>
  settlementsOf(world).find((one) => one.id === Number(id)) ?? refuse('结算记录不存在');

const ofMonth = (call: Call) => {
  const { id } = venueOf(call);
  const { month = '', invoice_status = -1 } = call.params;
  return settlementsOf(call.world).filter(
    (one) =>
      one.stadium_id === id &&
      one.created_time.startsWith(month) &&
      (Number(invoice_status) < 0 || one.invoice_status === Number(invoice_status)),
  );
};

const bills = (fits: (order: OrderSeed) => boolean) => (call: Call) => {
  const { id } = venueOf(call);
  const { from_time = '', to_time = '9999' } = call.params;
  const orders = ordersOf(call.world).filter(
    (order) =>
      order.stadium_id === id &&
      order.valid_time_start >= from_time &&
      order.valid_time_start <= to_time &&
      fits(order),
  );
  return billPage(orders, call.params);
};

const isValid = ({ bill_status }: OrderSeed) => bill_status === 1;

const orderRow = (order: OrderSeed) => ({
  id: order.id,
  title: `${dayjs(order.valid_time_start).format('MM.DD HH:mm')}-${order.valid_time_end.slice(11, 16)} ${order.ground_names.join('、')}`,
  created_time: order.created_time,
  channel_name: order.channel_name,
  money_title: '入账',
  money: order.settle as number,
  cost: order.cost,
  params: { version: 4 },
});

const saleRow = ({ id, fee, recharge_present, created_time, channel_code }: SaleSeed) => ({
  ...{ id, title: '会员卡', extra: fee + recharge_present, created_time },
  ...{
    channel_name: channels[channel_code],
    money_title: '售价',
    money: fee,
    cost: -1,
    params: { is_old: 1 },
  },
});

/** What stands behind a line of a statement, worded for the screen. */
function billsOfLine(call: Call) {
  need(call.params, 'valid_time_start', 'valid_time_end');
  const { world, params } = call;
  const { id } = venueOf(call);
  const { valid_time_start: from, valid_time_end: to } = params;
  const orders = ordersIn(world, id, from.slice(0, 10), day(dayjs(to).subtract(1, 'second'))).filter(
    isOnline,
  );
  const isSales = params.list_type === 'vip_recharge_bill';
  const rows: { money: number; cost: number }[] = isSales
    ? salesIn(call, [from, to]).map(saleRow)
    : ofKind(orders, Number(params.settle_type)).map(orderRow);
  return {
    items: pageOf(rows, params),
    total_count: rows.length,
    total_money: rows.reduce((sum, { money }) => sum + money, 0),
    total_cost: isSales ? -1 : rows.reduce((sum, { cost }) => sum + cost, 0),
  };
}

export const settlements: Routes = {
  'GET settlement-record/info': (call) => settlementOf(call, call.params.id),
  'GET settlement-record/pre-detail': (call) => {
    need(call.params, 'date_from', 'date_to');
    return statement(call.world, venueOf(call).id, call.params.date_from, call.params.date_to);
  },
  'GET settlement-record/during-date': openPeriod,
  'GET settlement-record/list': (call) => {
    const rows = ofMonth(call);
    return { total: rows.length, data: pageOf(rows, call.params) };
  },
  'GET settlement-record/calculate': (call) => {
    const rows = ofMonth(call);
    return { total: rows.reduce((sum, { earning }) => sum + earning, 0), counts: rows.length, fee: 0 };
  },
  'GET settlement-record/check': () => ({ status: 1 }),
  'GET settlement-record/can-settlement1': (call) => openStatement(call).items,
  'GET settlement-record/item-detail': (call) => {
    if (!Number(call.params.settle_id)) return openStatement(call);
    const { stadium_id, date_from, date_end } = settlementOf(call, call.params.settle_id);
    return statement(call.world, stadium_id, date_from, date_end);
  },
  'GET settlement-record/pre-add': ({ user }) => ({
    payee_name: user.name,
    bank_id: 1,
    bank_name: '中国工商银行',
    card_no: '6222020200012345678',
  }),
  'POST settlement-record/add': (call) => {
    need(call.params, 'date_from', 'date_end', 'earning');
    const { id } = venueOf(call);
    const [from, end] = [call.params.date_from.slice(0, 10), call.params.date_end.slice(0, 10)];
    if (from < openPeriod(call).date_from) refuse('该时间段已结算');
    const added = record(call.world, id, from, end);
    if (Number(call.params.earning) !== added.earning) refuse('结算金额已变化，请刷新后重试');
    settlementsOf(call.world).unshift(added);
    return added;
  },
  'POST settlement-record/payment': (call) => {
    venueOf(call);
    return wechatOrder(call);
  },

  'GET bill/list-for-earning': billsOfLine,
  'GET finance/list-for-earning': billsOfLine,
  'GET bill/list-for-settle-v2': billsOfLine,
  'GET bill/list-stadium': bills((order) => isValid(order) && !isOnline(order)),
  'GET bill/list-single': bills((order) => isValid(order) && order.type === 4),
  'GET bill/list-kovan': bills((order) => isValid(order) && isOnline(order)),
  'GET bill/list-cancel': bills(({ bill_status }) => bill_status === 3),
};
