import { dayjs } from 'kovan-util/clock';
import { changeCardBalance } from '../../data/ledger';
import { membersOf } from '../../data/members';
import { costWithCard, newOrder, type OrderSeed, ordersOf, slotHoursOf } from '../../data/orders';
import { players } from '../../data/regulars';
import { storeExport } from '../../files/exports';
import { pageOf, stamp } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { perWorld } from '../../world';
import { offerOf, periodOf } from '../booking';
import { switchCourt } from '../equipment';
import { switchCourtLights } from '../equipment/courtLights';
import { cardOf, requireValidCard } from '../members/cards';
import { racketPage } from '../restringing';
import { venueOf, venueWithPermission } from '../venue';
import { courtsOf, matchingOrders, numbers, playingOn } from './matching';

const sum = (orders: OrderSeed[], figure: (order: OrderSeed) => number) =>
  orders.reduce((total, order) => total + figure(order), 0);

const minutesOf = ({ valid_time_start, valid_time_end, ground_ids }: OrderSeed) =>
  dayjs(valid_time_end).diff(valid_time_start, 'minute') * ground_ids.length;

export const totalsOf = (orders: OrderSeed[]) => ({
  total_cost: sum(orders, ({ cost }) => cost),
  total_settle: sum(orders, ({ settle }) => settle),
  total_counts: orders.length,
});

const sheetOf = (orders: OrderSeed[]) => [
  ['订单编号', '账户', '开场时间', '支付方式', '订单金额（元）'],
  ...orders.map((one) => [
    one.bill_code,
    one.username,
    one.valid_time_start,
    one.channel_name,
    one.cost / 100,
  ]),
];

/**
 * Returns a page of orders and their totals. Cancelled orders are listed and counted, but left out of the
 * sums of time and money. If all orders are cancelled, `total_cost` is what they would have cost.
 */
export function billPage(orders: OrderSeed[], params: Record<string, any>) {
  const notCancelled = orders.filter(({ bill_status }) => bill_status !== 3);
  return {
    page_list: pageOf(orders, params, 12),
    total_data: {
      ...totalsOf(notCancelled),
      ...(!notCancelled.length && { total_cost: totalsOf(orders).total_cost }),
      total_counts: orders.length,
      total_time: sum(notCancelled, minutesOf),
      total_money: sum(notCancelled, ({ money }) => money),
    },
  };
}

/** When each user last opened the orders from the tile 订单管理, by venue and user. */
const seenAt = perWorld(() => new Map<string, string>());

const readerOf = (call: Call) => `${venueOf(call).id} ${call.user.id}`;

export function hasNewOrders(call: Call) {
  const seen = seenAt(call.world).get(readerOf(call)) ?? '';
  return matchingOrders(call, { bill_status: 1 }).some(({ created_time }) => created_time > seen);
}

function page(call: Call) {
  const { world, params } = call;
  if (params.from_source === 'bill') seenAt(world).set(readerOf(call), stamp());
  return Number(params.is_export)
    ? storeExport(world, 'orders', sheetOf(matchingOrders(call)))
    : billPage(matchingOrders(call), params);
}

export const orderOf = (call: Call, id: unknown): OrderSeed => {
  const order = ordersOf(call.world).find((one) => one.id === Number(id)) ?? refuse('订单不存在');
  venueOf({ ...call, params: { stadium_id: order.stadium_id } });
  return order;
};

function offersOf(call: Call) {
  const venue = venueOf(call);
  const [start, end] = periodOf(call.params);
  if (!(start < end)) refuse('请选择开始时间和结束时间');
  const grounds = call.world.grounds.filter(
    ({ id, stadium_id }) => stadium_id === venue.id && numbers(call.params.ground_ids).includes(id),
  );
  if (!grounds.length) refuse('请选择场地');
  const offers = grounds.map((ground) => offerOf(call.world, venue, ground, start, end));
  const rows = offers.flatMap(({ list = [] }) => list);
  return {
    start,
    end,
    grounds,
    offers,
    costBy: (card_id?: number) => costWithCard(call.world, card_id, rows),
  };
}

function create(call: Call) {
  requireFields(call.params, 'mobile', 'ground_ids');
  venueWithPermission(call, 'stadium-addbill');
  const { world, params } = call;
  if (!/^1\d{10}$/.test(params.mobile)) refuse('手机号格式错误');
  const { start, end, grounds, offers, costBy } = offersOf(call);
  if (offers.some(({ can_be_ordered }) => !can_be_ordered)) refuse('该时间段的场地已被预订，请重新选择');
  if (!(Number(params.realfee) >= 0 && Number(params.realfee) <= costBy())) refuse('实收金额错误');
  const card = Number(params.card_id) ? cardOf(call, params.card_id) : undefined;
  if (card && card.mobile !== params.mobile) refuse('会员卡不属于该球友');
  if (card) requireValidCard(card, start);
  if (card && card.balance < costBy(card.id)) refuse('会员卡余额不足');

  const isPaid = Number(params.is_pay) === 1 || card !== undefined;
  const channel_code = card ? 'stadium_balance' : isPaid ? 'off_line' : 'un_pay';
  const { mobile, stadium_id } = params;
  const member = membersOf(world).find(
    (one) => one.mobile === mobile && one.stadium_id === Number(stadium_id),
  );
  const otherPlayer = {
    id: member?.user_id ?? 0,
    username: member?.user_name ?? '',
    vip_name: member?.name ?? '',
    mobile,
  };
  const bill = newOrder(world, {
    grounds,
    player: players.find((one) => one.mobile === mobile) ?? otherPlayer,
    settle_type: 4,
    valid_time_start: start,
    valid_time_end: end,
    created_time: stamp(),
    channel_code,
    card_id: card?.id,
    cost: channel_code === 'off_line' ? Number(params.realfee) : undefined,
    is_talk: 0,
  });
  ordersOf(world).unshift(bill);
  if (card) changeCardBalance(world, card, -bill.cost, { type: 1, remark: '订场', bill_id: bill.id });
  const tickets = grounds.map((ground) => ({ id: world.nextId(), bill_id: bill.id, ground_id: ground.id }));
  return { bill, tickets };
}

/**
 * Returns a handler that opens or closes the courts of an order, or switches court lights if `from_source` is
 * 1.
 */
const switchOrderCourts = (status: 0 | 1) => (call: Call) => {
  if (Number(call.params.from_source)) return switchCourtLights(status)(call);
  const order = orderOf(call, call.params.id);
  order.is_open = status;
  for (const court of courtsOf(call.world, order)) {
    const playing = playingOn(call.world, court.stadium_ground_id);
    // Leave the court open if another order is still being played on it.
    if (status || !playing || playing === order) switchCourt(call, court, status);
  }
  return [order.id];
};

/** The `bill_type` of restringing orders, which aren't bookings. */
const restringingKind = 9;

export const orders: Routes = {
  'GET bill/list': (call) =>
    Number(call.params.bill_type) === restringingKind ? racketPage(call) : page(call),
  'GET bill/list-v2': page,
  'GET bill/list-for-settle': page,
  'GET bill/list-for-settle-history': page,
  'GET bill/preview-cost-by-manager': (call) => offersOf(call).costBy(),
  'GET bill/id-by': (call) => {
    requireFields(call.params, 'date_from', 'ground_id');
    const { date_from, ground_id } = call.params;
    const { stadium_id } =
      call.world.grounds.find(({ id }) => id === Number(ground_id)) ?? refuse('片场不存在');
    // Search the whole slot: a walk-in order begins at the current minute, not at the start of the slot.
    const slotEnd = stamp(dayjs(date_from).add(slotHoursOf(call.world.venue(stadium_id)!), 'hour'));
    const order = ordersOf(call.world).find(
      ({ ground_ids, bill_status, valid_time_start, valid_time_end }) =>
        bill_status === 1 &&
        ground_ids.includes(Number(ground_id)) &&
        valid_time_start < slotEnd &&
        valid_time_end > date_from,
    );
    return orderOf(call, order?.id).id;
  },

  'POST bill/create-by-manager': create,
  'POST local/ground-open': switchOrderCourts(1),
  'POST local/ground-close': switchOrderCourts(0),

  'POST payment/prepay': (call) => {
    requireFields(call.params, 'id', 'total');
    const card = cardOf(call, call.params.id);
    const { start, costBy } = offersOf(call);
    requireValidCard(card, start);
    const cost = costBy(card.id);
    return card.balance >= cost ? cost : refuse('会员卡余额不足');
  },
};
