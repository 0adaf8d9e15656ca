import { dayjs } from 'kovan-util/clock';
import { settings } from 'kovan-util/settings';
import { moveMoney } from '../../data/members';
import { channels, newOrder, type OrderSeed, ordersOf, players } from '../../data/orders';
import { pageOf, stamp } from '../../replies';
import { type Call, need, type Routes, refuse } from '../../types';
import { offerOf, periodOf } from '../booking';
import { cardOf } from '../members/cards';
import { venueAllowing, venueOf } from '../venue';

const list = (value: unknown): string[] =>
  (Array.isArray(value) ? value : String(value ?? '').split(',')).map(String).filter(Boolean);

export const numbers = (value: unknown) => list(value).map(Number);

/** 1 not started, 2 playing, 3 cancelled, 4 over */
export function stageOf({ bill_status, valid_time_start, valid_time_end }: OrderSeed) {
  if (bill_status === 3) return 3;
  if (stamp() < valid_time_start) return 1;
  return stamp() < valid_time_end ? 2 : 4;
}

const isIn = (time: string, from?: string, to?: string) => (!from || time >= from) && (!to || time < to);

const hasWord = (order: OrderSeed, word: string) =>
  [order.username, order.vip_name, order.user_mobile, order.bill_code].some((text) => text?.includes(word));

/** The orders that a list asks for. A field that is empty or 0 asks for nothing. */
function matching(call: Call): OrderSeed[] {
  const { id } = venueOf(call);
  const { params } = call;
  const kinds = numbers(params.bill_type || params.settle_type).filter(Boolean);
  const stages = numbers(params.bill_stage || params.stage).filter(Boolean);
  const codes = list(params.channel_code);
  const is = (field: string, value: unknown) => !Number(params[field]) || Number(params[field]) === value;
  return ordersOf(call.world)
    .filter(
      (order) =>
        order.stadium_id === id &&
        (!kinds.length || kinds.includes(order.settle_type)) &&
        (!stages.length || stages.includes(stageOf(order))) &&
        (!codes.length || codes.includes(order.channel_code)) &&
        order.channel_code !== params.un_channel_code &&
        is('bill_status', order.bill_status) &&
        order.bill_status !== Number(params.un_bill_status) &&
        is('deal_by', order.deal_by) &&
        (Number(params.is_pay) !== 2 || order.paid_time !== '') &&
        (!params.search_key || hasWord(order, params.search_key)) &&
        isIn(order.created_time, params.created_time_start, params.created_time_end) &&
        isIn(order.valid_time_start, params.valid_time_start, params.valid_time_end),
    )
    .sort(ordering[Number(params.order_type)] ?? (() => 0));
}

const by = (field: 'created_time' | 'valid_time_start', sign: 1 | -1) => (one: OrderSeed, other: OrderSeed) =>
  sign * one[field].localeCompare(other[field]);

const ordering: Record<number, (one: OrderSeed, other: OrderSeed) => number> = {
  1: by('created_time', -1),
  2: by('created_time', 1),
  3: by('valid_time_start', -1),
  4: by('valid_time_start', 1),
};

const sum = (orders: OrderSeed[], figure: (order: OrderSeed) => number) =>
  orders.reduce((total, order) => total + figure(order), 0);

const minutesOf = ({ valid_time_start, valid_time_end, ground_ids }: OrderSeed) =>
  dayjs(valid_time_end).diff(valid_time_start, 'minute') * ground_ids.length;

export const totalsOf = (orders: OrderSeed[]) => ({
  total_cost: sum(orders, ({ cost }) => cost),
  total_settle: sum(orders, ({ settle }) => settle),
  total_counts: orders.length,
});

export function billPage(orders: OrderSeed[], params: Record<string, any>) {
  if (Number(params.is_export)) return `${settings.commonBucketHost}/excel/bills.xlsx`;
  return {
    page_list: pageOf(orders, params, 12),
    total_data: { ...totalsOf(orders), total_time: sum(orders, minutesOf) },
  };
}

const page = (call: Call) => billPage(matching(call), call.params);

/** Figures that a screen shows together come as one group. */
const groups = [[11, 12, 13, 14, 16], [15], [3, 7]];

function summary(call: Call) {
  const orders = matching(call);
  const asked = numbers(call.params.bill_type);
  const wanted = asked.map((code) => groups.find((group) => group.includes(code)) ?? [code]);
  return [...new Map(wanted.map((group) => [group.join(), group])).values()].map((group) =>
    totalsOf(orders.filter(({ settle_type }) => group.includes(settle_type))),
  );
}

const orderOf = (call: Call, id: unknown): OrderSeed => {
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
  return { start, end, grounds, offers, cost: offers.reduce((total, { real_fee }) => total + real_fee, 0) };
}

function create(call: Call) {
  need(call.params, 'mobile', 'ground_ids');
  venueAllowing(call, 'stadium-addbill');
  const { world, params } = call;
  if (!/^1\d{10}$/.test(params.mobile)) refuse('手机号格式错误');
  const { start, end, grounds, offers, cost } = offersOf(call);
  if (offers.some(({ can_be_ordered }) => !can_be_ordered)) refuse('该时间段的场地已被预订，请重新选择');
  if (!(Number(params.realfee) >= 0 && Number(params.realfee) <= cost)) refuse('实收金额错误');
  const card = Number(params.card_id) ? cardOf(call, params.card_id) : undefined;
  if (card && card.balance < cost) refuse('会员卡余额不足');

  const isPaid = Number(params.is_pay) === 1 || card !== undefined;
  const channel_code = card ? 'stadium_balance' : isPaid ? 'off_line' : 'un_pay';
  const stranger = { id: 0, username: '', vip_name: '', mobile: params.mobile };
  const bill = newOrder(world, {
    grounds,
    player: players.find(({ mobile }) => mobile === params.mobile) ?? stranger,
    settle_type: 4,
    valid_time_start: start,
    valid_time_end: end,
    created_time: stamp(),
    channel_code,
    cost,
    money: Number(params.realfee),
    is_talk: 0,
  });
  ordersOf(world).unshift(bill);
  if (card) moveMoney(world, card, -cost, { type: 1, remark: '订场', bill_id: bill.id });
  const tickets = grounds.map((ground) => ({ id: world.nextId(), bill_id: bill.id, ground_id: ground.id }));
  return { bill, tickets };
}

function switched(call: Call) {
  venueOf(call);
  return [Number(call.params.id)];
}

export const orders: Routes = {
  'GET bill/list': page,
  'GET bill/list-v2': page,
  'GET bill/list-for-settle': page,
  'GET bill/list-for-settle-history': page,
  'GET payment/list-stadium-consume': ({ params: { from_time, to_time, ...params }, ...call }) =>
    page({
      ...call,
      params: {
        ...params,
        valid_time_start: from_time,
        valid_time_end: to_time,
        channel_code: 'stadium_balance',
      },
    }),
  'GET turnover/summary': summary,
  'GET bill/preview-cost-by-manager': (call) => offersOf(call).cost,
  'GET bill/id-by': (call) => {
    need(call.params, 'date_from', 'ground_id');
    const { date_from, ground_id } = call.params;
    const order = ordersOf(call.world).find(
      ({ ground_ids, bill_status, valid_time_start, valid_time_end }) =>
        bill_status === 1 &&
        ground_ids.includes(Number(ground_id)) &&
        valid_time_start <= date_from &&
        valid_time_end > date_from,
    );
    return orderOf(call, order?.id).id;
  },

  'POST bill/create-by-manager': create,
  'POST bill/cancel-by-manager': (call) => {
    const order = orderOf(call, call.params.bill_id);
    if (stageOf(order) !== 1) refuse('订单已开始或已取消，不能取消');
    order.bill_status = 3;
  },
  'POST bill/pay': (call) => {
    const order = orderOf(call, call.params.id);
    if (order.paid_time) refuse('订单已收款');
    order.paid_time = stamp();
    Object.assign(order, { channel_code: 'off_line', channel_name: channels.off_line });
  },
  'POST local/ground-open': switched,
  'POST local/ground-close': switched,

  'POST payment/prepay': (call) => {
    need(call.params, 'id', 'total');
    const { balance } = cardOf(call, call.params.id);
    const { cost } = offersOf(call);
    return balance >= cost ? cost : refuse('会员卡余额不足');
  },
};
