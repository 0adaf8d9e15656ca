import { dayjs, now } from 'kovan-util/clock';
import { formatNumber } from 'kovan-util/number';
import { getWeekDayStrArr } from 'kovan-util/weekUtil';
import type { BlockBookingRecord } from '../../src/stores/booking/blockService';
import { type BlockSeed, type BlockTerms, blockSeeds, type Session, sessionsOf } from '../data/blocks';
import { changeCardBalance, sortNewestFirst } from '../data/ledger';
import { memberCards } from '../data/members';
import {
  blockChannel,
  blockCost,
  blockOrders,
  groundsOfBlock,
  type OrderSeed,
  ordersOf,
  paymentOf,
  slotHoursOf,
  slotsOf,
} from '../data/orders';
import { pageOf, stamp } from '../replies';
import { type Call, Refusal, type Routes, refuse, requireFields } from '../types';
import { perWorld, type World } from '../world';
import { cardsOf, requireValidCard } from './members/cards';
import { numbers, stageOf } from './orders/matching';
import { tally } from './orders/turnover';
import { wechatOrder } from './payments';
import { isAI, venueWithPermission } from './venue';

interface Block extends BlockSeed {
  /**
   * Set while a payment is due. `former` is the block before the unpaid edit, and unset for a new block.
   * `booked` are the upcoming orders that it had then.
   */
  unpaid?: { former?: Block; booked: OrderSeed[] };
}

export const blocksOf = perWorld((): Block[] => blockSeeds());

const ordersOfBlock = (world: World, { id }: BlockSeed) =>
  ordersOf(world).filter(({ block_id }) => block_id === id);

/** Returns the block's orders that haven't started, which can still be cancelled and refunded. */
const upcomingOrdersOf = (world: World, block: BlockSeed) =>
  ordersOfBlock(world, block).filter((order) => stageOf(order) === 1);

const costOf = (orders: OrderSeed[]) => tally(orders, 'cost').fen;

/** Returns the block's cost in fen. For a cancelled block, this is what it would have cost. */
const costOfBlock = (world: World, block: Block) =>
  costOf(ordersOfBlock(world, block).filter(({ bill_status }) => block.status !== 1 || bill_status === 1));

/**
 * Returns the orders that a block had before an edit. Sessions that the edit keeps also keep the prices of
 * these orders.
 */
const bookedOf = (world: World, block?: Block) =>
  block ? [...(block.unpaid?.booked ?? []), ...upcomingOrdersOf(world, block)] : [];

/**
 * The block that each user is editing, by user id: the one whose cards were requested last. The request that
 * checks for clashes doesn't say which block is edited.
 */
const editedBlocks = perWorld(() => new Map<number, number>());

const venueOf = (call: Call) => venueWithPermission(call, 'stadium-block-booking');

function blockOf(call: Call): Block {
  const block = blocksOf(call.world).find(({ id }) => id === Number(call.params.id));
  if (block?.status !== 1) return refuse('包场不存在或已取消');
  venueOf({ ...call, params: { stadium_id: block.stadium_id } });
  return block;
}

const clockText = (minutes: number) => [Math.floor(minutes / 60), minutes % 60].map(formatNumber).join(':');

/** Returns the block's status. A new block isn't active until it is paid. */
export const statusOf = ({ status, unpaid }: Block) => (unpaid && !unpaid.former ? 0 : status);

const recordOf = (world: World, block: Block): BlockBookingRecord => ({
  id: block.id,
  status: statusOf(block),
  trade_no: `BC${block.stadium_id}${String(block.id).padStart(8, '0')}`,
  card_id: block.card_id,
  customer: block.customer,
  mobile: block.mobile,
  remark: block.remark,
  is_exclude: block.is_exclude,
  week_desc: `每周${getWeekDayStrArr(block.weeks).join('、')}`,
  clock_desc: `${clockText(block.start)}-${clockText(block.end)}`,
  ground_desc: groundsOfBlock(world, block)
    .map(({ name }) => name)
    .join('、'),
  effect_desc: `${block.first} 至 ${block.last}`,
  block_cost: costOfBlock(world, block),
  block_ground_list: block.grounds,
  block_week_list: block.weeks,
  effect_time_start: `${block.first} 00:00:00`,
  effect_time_end: `${block.last} 00:00:00`,
});

function termsOf(call: Call, groundsField = 'grounds', weeksField = 'weeks'): BlockTerms {
  const { world, params } = call;
  const venue = venueOf(call);
  requireFields(params, groundsField, weeksField, 'effect_time_start', 'effect_time_end');
  const minutes = (name: string) => {
    requireFields(params, name, `${name}_min`);
    return Number(params[name]) * 60 + Number(params[`${name}_min`]);
  };
  const day = (time: string) =>
    /^(\d{4}-\d\d-\d\d) 00:00:00$/.exec(time)?.[1] ?? refuse('参数错误：日期不正确');
  const terms = {
    stadium_id: venue.id,
    grounds: numbers(params[groundsField]),
    weeks: numbers(params[weeksField]),
    start: minutes('block_clock_start'),
    end: minutes('block_clock_end'),
    first: day(params.effect_time_start),
    last: day(params.effect_time_end),
    is_exclude: Number(params.is_exclude) || 0,
  };
  const { start, end, first, last } = terms;
  const step = slotHoursOf(venue) * 60;
  if (groundsOfBlock(world, terms).length !== terms.grounds.length) refuse('片场不存在');
  if (!terms.weeks.every((weekday) => weekday >= 0 && weekday <= 6)) refuse('参数错误：星期不正确');
  if (!(start < end && end <= 24 * 60) || start % step || end % step) refuse('参数错误：时段不正确');
  if (first > last) refuse('开始日期不能大于结束日期');
  if (dayjs(last).diff(first, 'year') >= 2) refuse('包场最长不能超过两年');
  return terms;
}

/** Returns the sessions that can still be booked: those that haven't started. */
const upcomingSessionsOf = (terms: BlockTerms) => sessionsOf(terms).filter(([from]) => from.isAfter(now()));

/** Returns the orders that clash with a session, except for those of the block `ownId`. */
const clashesOf = (world: World, { grounds }: BlockTerms, [from, to]: Session, ownId?: number) => {
  const [start, end] = [stamp(from), stamp(to)];
  return ordersOf(world).filter(
    (order) =>
      order.bill_status === 1 &&
      order.valid_time_start < end &&
      order.valid_time_end > start &&
      !(ownId && order.block_id === ownId) &&
      order.ground_ids.some((id) => grounds.includes(id)),
  );
};

/**
 * Refuses terms that can't be booked at all. Returns the free sessions, and the date and courts of each
 * session that clashes with orders.
 */
function check(world: World, terms: BlockTerms, ownId?: number) {
  const sessions = upcomingSessionsOf(terms);
  if (!sessions.length) refuse('所选日期内没有符合的星期');
  const [free, taken]: [Session[], string[]] = [[], []];
  for (const session of sessions) {
    const date = session[0].format('M月D日');
    if (groundsOfBlock(world, terms).some((ground) => !slotsOf(world, ground, ...session, []).length))
      refuse(`${date}该时段不营业`);
    const clashes = clashesOf(world, terms, session, ownId);
    if (clashes.some(({ block_id }) => block_id)) refuse(`${date}该时段已有其他包场`);
    if (clashes.length) taken.push(`${date} ${clashes.flatMap((order) => order.ground_names).join('、')}`);
    else free.push(session);
  }
  return { free, taken };
}

const sessionOf = ({ valid_time_start, valid_time_end }: OrderSeed): Session => [
  dayjs(valid_time_start),
  dayjs(valid_time_end),
];

const cardOf = (world: World, id: number) => memberCards(world).find((card) => card.id === id);

const validity = (end: string) => (end < '2000' ? '永久有效' : `至${dayjs(end).format('YYYY.MM.DD')}`);

function addToCard(world: World, id: number, fen: number) {
  const card = cardOf(world, id);
  if (card && fen)
    changeCardBalance(
      world,
      card,
      fen,
      fen < 0 ? { type: 1, remark: '包场', is_block: 1 } : { type: 3, remark: '取消包场' },
    );
}

/**
 * Replaces a block with its new state, together with its orders and what its card pays. The old orders are
 * removed instead of cancelled, and the new ones keep the time at which the block was booked. Otherwise their
 * money would be counted again on another day.
 */
function replace(
  world: World,
  old: Block | undefined,
  next: Block | undefined,
  requestedSessions = next ? upcomingSessionsOf(next) : [],
) {
  const booked = bookedOf(world, old);
  const [all, orders] = [blocksOf(world), ordersOf(world)];
  const created_time = (old && ordersOfBlock(world, old)[0]?.created_time) ?? stamp();
  if (old) {
    const upcoming = upcomingOrdersOf(world, old);
    addToCard(world, old.card_id, costOf(upcoming));
    orders.splice(0, orders.length, ...orders.filter((order) => !upcoming.includes(order)));
  }
  all.splice(old ? all.indexOf(old) : 0, old ? 1 : 0, ...(next ? [next] : []));
  if (!next) return;
  const sessions = requestedSessions.filter((session) => !clashesOf(world, next, session).length);
  const added = blockOrders(world, next, sessions, created_time, next.unpaid && 'un_pay', booked);
  addToCard(world, next.card_id, -costOf(added));
  orders.unshift(...added);
  sortNewestFirst(orders);
}

/** Adds or changes a block. It takes effect once it is paid. */
function save(call: Call, old?: Block) {
  const { world, params, user } = call;
  requireFields(params, 'is_confirm', 'card_id', 'is_exclude');
  const terms = termsOf(call);
  const mobile = params.mobile || user.mobile;
  if (!/^1\d{10}$/.test(mobile)) refuse('手机号格式错误');
  const former = old?.unpaid ? old.unpaid.former : old;
  if (former && former.mobile !== mobile) refuse('手机号不能修改');

  const { free, taken } = check(world, terms, old?.id);
  if (!free.length) refuse('所选时段均已被预订');
  if (taken.length && !Number(params.is_confirm))
    throw new Refusal('包场时段已有订单', 302, {
      mode: 1,
      title: '包场冲突',
      content: '以下日期已有订单，将被跳过：',
      content_ext: taken,
      ok: '继续包场',
      cancel: '返回修改',
    });

  const card_id = Number(params.card_id);
  const cost = blockCost(world, { ...terms, card_id }, free, bookedOf(world, old));
  if (card_id) {
    const card = cardOf(world, card_id);
    if (card?.mobile !== mobile || card?.stadium_id !== terms.stadium_id) return refuse('会员卡不存在');
    requireValidCard(card, stamp(free.at(-1)![0]));
    const back = old?.card_id === card_id ? costOf(upcomingOrdersOf(world, old)) : 0;
    if (card.balance + back < cost) refuse('会员卡余额不足');
  }
  const booked = old?.unpaid?.booked ?? (old ? upcomingOrdersOf(world, old) : []);
  const paid = former?.card_id ? 0 : costOf(booked);
  const due = isAI(call) && !card_id ? cost - paid : 0;
  const id = old?.id ?? world.nextId();
  const { customer = '', remark = '' } = params;
  const unpaid = due > 0 ? { former, booked } : undefined;
  const block: Block = { ...terms, id, status: 1, customer, mobile, remark, card_id, unpaid };
  replace(world, old, block);
  if (!unpaid) return { id };
  const order = wechatOrder({ ...call, params: { fee: due } }, () => {
    block.unpaid = undefined;
    for (const order of ordersOfBlock(world, block))
      if (order.bill_status === 1 && !order.paid_time)
        Object.assign(order, paymentOf(blockChannel(world, block), order.cost, stamp()));
  });
  return { type: 'pay', id, params: { ...order, real_cost: due } };
}

export const blocks: Routes = {
  'GET stadium-block/list': (call) => {
    const { world, params } = call;
    const { id } = venueOf(call);
    const venueBlocks = blocksOf(world).filter(({ stadium_id }) => stadium_id === id);
    const found = venueBlocks.filter(({ customer, mobile, remark }) =>
      [customer, mobile, remark].some((text) => text.includes(params.search_key ?? '')),
    );
    return { data: pageOf(found, params).map((block) => recordOf(world, block)), total: found.length };
  },
  'POST stadium-block/vip-card': (call) => {
    const { world, params, user } = call;
    const cards = cardsOf(call);
    const block = blocksOf(world).find(({ id }) => id === Number(params.id));
    editedBlocks(world).set(user.id, block?.id ?? 0);
    const card = cards.find(({ id }) => id === block?.card_id);
    return {
      count: cards.length,
      ...(card && { id: card.id, balance: card.balance, expired: validity(card.valid_time_end) }),
    };
  },
  'POST stadium-block/test-add': (call) => {
    const { world, params } = call;
    const terms = termsOf(call);
    const block = blocksOf(world).find(({ id }) => id === Number(params.id));
    return blockCost(
      world,
      { ...terms, card_id: Number(params.card_id) },
      upcomingSessionsOf(terms),
      bookedOf(world, block),
    );
  },
  'GET stadium-ground-block/select-block': (call) => {
    const { world, user } = call;
    const terms = termsOf(call, 'ground_ids', 'block_week_days');
    const [taken] = check(world, terms, editedBlocks(world).get(user.id)).taken;
    if (taken) refuse(`${taken}已有订单`);
  },
  'POST stadium-block/add': (call) => save(call),
  'POST stadium-block/edit': (call) => save(call, blockOf(call)),
  'POST stadium-block/del': (call) => {
    const { world, params } = call;
    const block = blockOf(call);
    if (Number(params.cancel)) {
      const { former, booked } = block.unpaid ?? refuse('该包场没有待支付的费用');
      // Restore only the orders from before the edit: sessions that were cancelled earlier stay cancelled.
      return replace(world, block, former, booked.map(sessionOf));
    }
    const upcoming = upcomingOrdersOf(world, block);
    addToCard(world, block.card_id, costOf(upcoming));
    for (const order of upcoming) order.bill_status = 3;
    block.status = 2;
  },
};
