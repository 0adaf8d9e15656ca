import { dayjs } from 'kovan-util/clock';
import { moveMoney } from '../../data/ledger';
import { membersOf } from '../../data/members';
import { costWith, newOrder, type OrderSeed, ordersOf, stepOf } from '../../data/orders';
import { players } from '../../data/regulars';
import { exported } from '../../files/exports';
import { pageOf, stamp } from '../../replies';
import { type Call, need, type Routes, refuse } from '../../types';
import { part } from '../../world';
import { offerOf, periodOf } from '../booking';
import { switchCourt } from '../equipment';
import { switchCourtLights } from '../equipment/courtLights';
import { cardOf, needValid } from '../members/cards';
import { racketPage } from '../restringing';
import { venueAllowing, venueOf } from '../venue';
import { courtsOf, matching, numbers, playingOn } from './matching';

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

/** A cancelled order is listed, but neither played nor paid. Only a list of nothing else says what they would cost. */
export function billPage(orders: OrderSeed[], params: Record<string, any>) {
  const standing = orders.filter(({ bill_status }) => bill_status !== 3);
  return {
    page_list: pageOf(orders, params, 12),
    total_data: {
      ...totalsOf(standing),
      ...(!standing.length && { total_cost: totalsOf(orders).total_cost }),
      total_counts: orders.length,
      total_time: sum(standing, minutesOf),
      total_money: sum(standing, ({ money }) => money),
    },
  };
}

/** By venue and person: when the tile 订单管理 last led to the orders. */
const seenAt = part(() => new Map<string, string>());

const readerOf = (call: Call) => `${venueOf(call).id} ${call.user.id}`;

export function hasNewOrders(call: Call) {
  const seen = seenAt(call.world).get(readerOf(call)) ?? '';
  return matching(call, { bill_status: 1 }).some(({ created_time }) => created_time > seen);
}

function page(call: Call) {
  const { world, params } = call;
  if (params.from_source === 'bill') seenAt(world).set(readerOf(call), stamp());
  return Number(params.is_export)
    ? exported(world, 'orders', sheetOf(matching(call)))
    : billPage(matching(call), params);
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
  return { start, end, grounds, offers, costBy: (card_id?: number) => costWith(call.world, card_id, rows) };
}

function create(call: Call) {
  need(call.params, 'mobile', 'ground_ids');
  venueAllowing(call, 'stadium-addbill');
  const { world, params } = call;
  if (!/^1\d{10}$/.test(params.mobile)) refuse('手机号格式错误');
  const { start, end, grounds, offers, costBy } = offersOf(call);
  if (offers.some(({ can_be_ordered }) => !can_be_ordered)) refuse('该时间段的场地已被预订，请重新选择');
  if (!(Number(params.realfee) >= 0 && Number(params.realfee) <= costBy())) refuse('实收金额错误');
  const card = Number(params.card_id) ? cardOf(call, params.card_id) : undefined;
  if (card && card.mobile !== params.mobile) refuse('会员卡不属于该球友');
  if (card) needValid(card, start);
  if (card && card.balance < costBy(card.id)) refuse('会员卡余额不足');

  const isPaid = Number(params.is_pay) === 1 || card !== undefined;
  const channel_code = card ? 'stadium_balance' : isPaid ? 'off_line' : 'un_pay';
  const { mobile, stadium_id } = params;
  const member = membersOf(world).find(
    (one) => one.mobile === mobile && one.stadium_id === Number(stadium_id),
  );
  const newcomer = {
    id: member?.user_id ?? 0,
    username: member?.user_name ?? '',
    vip_name: member?.name ?? '',
    mobile,
  };
  const bill = newOrder(world, {
    grounds,
    player: players.find((one) => one.mobile === mobile) ?? newcomer,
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
  if (card) moveMoney(world, card, -bill.cost, { type: 1, remark: '订场', bill_id: bill.id });
  const tickets = grounds.map((ground) => ({ id: world.nextId(), bill_id: bill.id, ground_id: ground.id }));
  return { bill, tickets };
}

/** The courts of an order, or with `from_source` 1 the court lights. */
const switched = (status: 0 | 1) => (call: Call) => {
  if (Number(call.params.from_source)) return switchCourtLights(status)(call);
  const order = orderOf(call, call.params.id);
  order.is_open = status;
  for (const court of courtsOf(call.world, order)) {
    const playing = playingOn(call.world, court.stadium_ground_id);
    // Whoever plays there before this order keeps his light.
    if (status || !playing || playing === order) switchCourt(call, court, status);
  }
  return [order.id];
};

/** A `bill_type` of its own: these are no bookings. */
const restringingKind = 9;

export const orders: Routes = {
  'GET bill/list': (call) =>
    Number(call.params.bill_type) === restringingKind ? racketPage(call) : page(call),
  'GET bill/list-v2': page,
  'GET bill/list-for-settle': page,
  'GET bill/list-for-settle-history': page,
  'GET bill/preview-cost-by-manager': (call) => offersOf(call).costBy(),
  'GET bill/id-by': (call) => {
    need(call.params, 'date_from', 'ground_id');
    const { date_from, ground_id } = call.params;
    const { stadium_id } =
      call.world.grounds.find(({ id }) => id === Number(ground_id)) ?? refuse('片场不存在');
    // Whoever walks in plays from that minute on, not from the start of the slot.
    const slotEnd = stamp(dayjs(date_from).add(stepOf(call.world.venue(stadium_id)!), 'hour'));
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
  'POST local/ground-open': switched(1),
  'POST local/ground-close': switched(0),

  'POST payment/prepay': (call) => {
    need(call.params, 'id', 'total');
    const card = cardOf(call, call.params.id);
    const { start, costBy } = offersOf(call);
    needValid(card, start);
    const cost = costBy(card.id);
    return card.balance >= cost ? cost : refuse('会员卡余额不足');
  },
};
