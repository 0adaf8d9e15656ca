import { type Dayjs, dayjs, now } from 'kovan-util/clock';
import { stamp } from '../replies';
import { part, type World } from '../world';
import { type BlockSeed, type BlockTerms, blockSeeds, type Session, sessionsOf } from './blocks';
import { clubsOf } from './clubs';
import { type GroundSeed, priceAt } from './grounds';
import { type CardSeed, memberCards } from './members';
import { type Player, players } from './regulars';
import type { VenueSeed } from './venues';

/** An order as the servers keep and send it. Money is fen. */
export interface OrderSeed {
  id: number;
  stadium_id: number;
  ground_ids: number[];
  /**
   * What the lists filter by: 1 ordinary, 2 added hours, 4 by hand, 5 idle hours, 7 club, 10 whole venue. Sold by
   * the robot: 3 activities, 11 to 16 idle hours. 17 at a premium.
   */
  settle_type: number;
  valid_time_start: string;
  valid_time_end: string;
  created_time: string;
  paid_time: string;
  bill_status: number;
  channel_code: string;
  cost: number;
  /** What its slots cost by the prices of the day on which it was booked. */
  rows: CourtRow[];
  [more: string]: any;
}

export const channels: Record<string, string> = {
  wechat_app: '微信支付',
  balance: 'Kovan余额支付',
  stadium_balance: '场馆会员卡支付',
  off_line: '非平台交易',
  un_pay: '未收款',
};

/** Length of a slot in hours. */
export const stepOf = (venue: VenueSeed) => (venue.is_half_time ? 0.5 : 1);

export interface Row {
  valid_time_start: string;
  valid_time_end: string;
  price: number;
  price_type: 0 | 1;
  ordered: 0 | 1;
}

type CourtRow = Row & { stadium_ground_code: string };

/** The slots in which a ground is on offer, with what each costs and whether somebody has it. */
export function rowsOf(world: World, ground: GroundSeed, from: Dayjs, to: Dayjs, orders: OrderSeed[]): Row[] {
  const step = stepOf(world.venue(ground.stadium_id)!);
  const own = orders.filter(
    ({ ground_ids, bill_status }) => bill_status === 1 && ground_ids.includes(ground.id),
  );
  const rows: Row[] = [];
  const first = from.startOf('hour').add(step === 0.5 && from.minute() >= 30 ? 30 : 0, 'minute');
  for (let time = first; time.isBefore(to); time = time.add(step, 'hour')) {
    const price = priceAt(world, ground, time.day(), time.hour() + time.minute() / 60);
    if (!price) continue;
    const [start, end] = [stamp(time), stamp(time.add(step, 'hour'))];
    const isTaken = own.some(
      ({ valid_time_start, valid_time_end }) => valid_time_start < end && valid_time_end > start,
    );
    rows.push({
      valid_time_start: start,
      valid_time_end: end,
      price_type: price.price_type,
      price: price.price_type === 1 ? price.price : Math.round(price.price * step),
      ordered: isTaken ? 1 : 0,
    });
  }
  return rows;
}

export const priceOf = (rows: Row[]) => rows.reduce((sum, { price }) => sum + price, 0);

/** What that card pays for a slot: some have prices of their own, by the hour or by the person. */
function priceWith({ discount_rate, recharge_rule_info }: CardSeed, row: Row) {
  const { discount_mode, discount_desc = [] } = recharge_rule_info;
  const hours = row.price_type ? 1 : dayjs(row.valid_time_end).diff(row.valid_time_start, 'hour', true);
  const { new_price = 0 } =
    discount_desc.find(
      ({ mode, org_price }: Record<string, number>) =>
        mode === row.price_type && Math.round(org_price * hours) === row.price,
    ) ?? {};
  if (new_price < 0) return 0;
  if (new_price) return Math.round(discount_mode ? (row.price * new_price) / 100 : new_price * hours);
  return Math.round((row.price * discount_rate) / 100);
}

/** What slots cost whoever pays with that card, or with none. */
export function costWith(world: World, card_id: number | undefined, rows: Row[]) {
  const card = memberCards(world).find(({ id }) => id === card_id);
  return card ? rows.reduce((sum, row) => sum + priceWith(card, row), 0) : priceOf(rows);
}

/** What the venue keeps of an order after the platform's share. */
export const settledOf = (cost: number) => Math.round(cost * 0.94);

export const onlineChannels = ['wechat_app', 'balance'];

/** Paid through the platform; the venue has the money of everything else already. */
export const isOnline = ({ channel_code }: { channel_code: string }) => onlineChannels.includes(channel_code);

/** How an order is paid, and what the platform owes the venue for it. What isn't paid yet has "un_pay". */
export function paymentOf(channel_code: string, cost: number, time: string) {
  const money = isOnline({ channel_code }) ? cost : 0;
  return {
    channel_code,
    channel_name: channels[channel_code],
    paid_time: channel_code === 'un_pay' ? '' : time,
    money,
    settle: settledOf(money),
    add_earning: settledOf(money),
  };
}

interface Booked {
  grounds: GroundSeed[];
  player: Player;
  settle_type: number;
  channel_code: string;
  [more: string]: any;
}

type Terms = Pick<OrderSeed, 'valid_time_start' | 'valid_time_end' | 'created_time'> & { cost?: number };

/** An order with all that the servers tell of one. It costs what its slots do, unless less was agreed. */
export function newOrder(world: World, { grounds, player, ...more }: Booked & Terms): OrderSeed {
  const { settle_type, channel_code, created_time } = more;
  const period = [dayjs(more.valid_time_start), dayjs(more.valid_time_end)] as const;
  const rows = grounds.flatMap((ground) =>
    rowsOf(world, ground, ...period, []).map((row) => ({ ...row, stadium_ground_code: ground.name })),
  );
  const cost = more.cost ?? costWith(world, more.card_id, rows);
  const id = world.nextId();
  return {
    id,
    bill_code: `KV${dayjs(created_time).format('YYMMDD')}${id}`,
    stadium_id: grounds[0]!.stadium_id,
    ground_ids: grounds.map((ground) => ground.id),
    ground_names: grounds.map(({ name }) => name),
    type: settle_type === 10 ? 3 : 1,
    play_type: 0,
    status: 1,
    from_source: 0,
    bill_status: 1,
    deal_by: settle_type === 4 ? 2 : 1,
    fee: cost,
    user_id: player.id,
    username: player.username,
    vip_name: player.vip_name,
    user_mobile: player.mobile,
    tag: settle_type === 7 ? '俱乐部' : '',
    is_talk: id % 3 ? 0 : 1,
    ...more,
    rows,
    cost,
    ...paymentOf(channel_code, cost, created_time),
  };
}

/** One of those who hold a card by then, or where nobody does, the platform's wallet. */
function paidByCard(world: World, stadium_id: number, { id }: Player, time: string) {
  const cards = memberCards(world).filter(
    (card) => card.stadium_id === stadium_id && card.face_value >= 100_000 && card.recharge_time < time,
  );
  const holders = players.flatMap((player) =>
    cards.filter(({ user_id }) => user_id === player.id).map((card) => ({ player, card_id: card.id })),
  );
  return holders[id % holders.length] ?? { channel_code: 'balance' };
}

/** One moment for all seeds: a second that passes while they are made would change which is the newest. */
const seededAt = part(() => now());

function order(world: World, { from, hours, ...more }: Booked & { from: Dayjs; hours: number }): OrderSeed {
  const { grounds, player } = more;
  const to = from.add(hours, 'hour');
  const made = (from.isBefore(seededAt(world)) ? from : seededAt(world)).subtract(
    3 + (player.id % 20),
    'hour',
  );
  const { stadium_id } = grounds[0]!;
  const created_time = stamp(made);
  const byClub = more.settle_type === 7 && clubsOf(world).some((club) => club.stadium_id === stadium_id);
  return newOrder(world, {
    valid_time_start: stamp(from),
    valid_time_end: stamp(to),
    created_time,
    ...more,
    ...(more.settle_type === 7 && !byClub && { settle_type: 1 }),
    ...(more.channel_code === 'stadium_balance' && paidByCard(world, stadium_id, player, created_time)),
  });
}

const usual = [
  { hour: 19, hours: 2, settle_type: 1, channel_code: 'wechat_app' },
  { hour: 20, hours: 2, settle_type: 1, channel_code: 'stadium_balance' },
  { hour: 18, hours: 2, settle_type: 4, channel_code: 'off_line' },
  { hour: 10, hours: 2, settle_type: 5, channel_code: 'balance' },
  { hour: 14, hours: 1, settle_type: 4, channel_code: 'un_pay' },
  { hour: 19, hours: 1, settle_type: 7, channel_code: 'wechat_app' },
];

/** Two of three grounds have somebody playing on them, on every day from three weeks ago to next week. */
function ordersOfDay(world: World, venue: VenueSeed, offset: number): OrderSeed[] {
  if (!venue.online_days) return [];
  const day = now().startOf('day').add(offset, 'day');
  const grounds = world.grounds.filter(({ stadium_id }) => stadium_id === venue.id);
  const isFull = venue.id === 102 && offset === 2 && grounds.length > 0;
  if (isFull) {
    const { business_clock_start: start, business_clock_end: end } = venue;
    return [
      order(world, {
        grounds,
        from: day.add(start, 'hour'),
        hours: end - start,
        player: players[4]!,
        settle_type: 10,
        channel_code: 'wechat_app',
      }),
    ];
  }
  return grounds.flatMap((ground) => {
    const seed = ground.sn * 7 + offset * 5 + 200 + venue.id;
    if (seed % 3 === 0) return [];
    const { hour, ...more } = usual[Math.floor(seed / 3) % usual.length]!;
    const player = players[seed % players.length]!;
    const bill_status = seed % 11 === 0 ? 3 : 1;
    const from = day.add(hour, 'hour');
    // What came through WeChat for the days ahead still waits to be accepted.
    const waits = from.isAfter(now()) && bill_status === 1;
    const isWechat = venue.is_wechat_stadium && more.settle_type !== 4;
    const channel = isWechat && { from_source: 6, status: waits ? 0 : 1 };
    return [order(world, { grounds: [ground], from, player, bill_status, ...more, ...channel })];
  });
}

/** What only the days that are over have, each at an hour that the usual orders leave free. */
const rare = [
  { hour: 15, hours: 1, settle_type: 4, channel_code: 'wechat_app' },
  { hour: 16, hours: 2, settle_type: 1, channel_code: 'wechat_app', deal_by: 3, needsAI: true },
  { hour: 7, hours: 2, settle_type: 2, channel_code: 'wechat_app', needsAI: true },
];

/** What the platform's services bring an AI venue, one a day in turn. */
const services = [11, 3, 17, 12, 14, 13, 16].map((settle_type) => ({
  hour: 12,
  hours: 1,
  settle_type,
  channel_code: settle_type % 2 ? 'wechat_app' : 'balance',
}));

const [recentDays, earlierDays] = [21, 130];

/** A few more orders a day, back to when the venue went online or four months: enough to try other months. */
function pastOrders(world: World, venue: VenueSeed): OrderSeed[] {
  const grounds = world.grounds.filter(({ stadium_id }) => stadium_id === venue.id);
  if (!grounds.length) return [];
  const isAI = Boolean(venue.online_status & 8);
  return Array.from({ length: earlierDays }, (_, index) => index + 1).flatMap((age) => {
    const day = now().startOf('day').subtract(age, 'day');
    if (stamp(day.subtract(1, 'day')) < venue.order_online_time) return [];
    const { needsAI, ...special } = rare[age % rare.length]!;
    const kinds = [
      ...(age > recentDays ? [usual[age % usual.length]!] : []),
      ...(isAI || !needsAI ? [special] : []),
      ...(isAI ? [services[age % services.length]!] : []),
    ];
    const [ground, player] = [grounds[age % grounds.length]!, players[age % players.length]!];
    return kinds.map(({ hour, ...more }) =>
      order(world, { grounds: [ground], from: day.hour(hour), player, ...more }),
    );
  });
}

export const groundsOfBlock = (world: World, { stadium_id, grounds }: BlockTerms) =>
  world.grounds.filter((ground) => ground.stadium_id === stadium_id && grounds.includes(ground.id));

type PaidTerms = BlockTerms & { card_id: number };

/** The order that has a session already, on the same courts and with the same card. It keeps its prices. */
function bookedFor(world: World, block: PaidTerms, [from, to]: Session, booked: OrderSeed[]) {
  const courts = groundsOfBlock(world, block).map(({ id }) => id);
  return booked.find(
    ({ valid_time_start, valid_time_end, ground_ids, card_id }) =>
      valid_time_start === stamp(from) &&
      valid_time_end === stamp(to) &&
      ground_ids.join() === courts.join() &&
      card_id === block.card_id,
  );
}

export function blockCost(world: World, block: PaidTerms, sessions: Session[], booked: OrderSeed[]) {
  const costNow = (session: Session) => {
    const rows = groundsOfBlock(world, block).flatMap((ground) => rowsOf(world, ground, ...session, []));
    return costWith(world, block.card_id, rows);
  };
  return sessions.reduce(
    (sum, session) => sum + (bookedFor(world, block, session, booked)?.cost ?? costNow(session)),
    0,
  );
}

/** What no card pays is paid through WeChat at an AI venue; the others settle with their customers themselves. */
export const blockChannel = (world: World, { stadium_id, card_id }: BlockSeed) =>
  card_id ? 'stadium_balance' : world.venue(stadium_id)!.online_status >= 8 ? 'wechat_app' : 'off_line';

export function blockOrders(
  world: World,
  block: BlockSeed,
  sessions: Session[],
  created_time: string,
  channel_code = blockChannel(world, block),
  booked: OrderSeed[] = [],
) {
  const { id: block_id, mobile, customer, card_id } = block;
  const grounds = groundsOfBlock(world, block);
  if (!grounds.length) return [];
  const stranger = { id: 0, username: customer, vip_name: '', mobile };
  const player = players.find((one) => one.mobile === mobile) ?? stranger;
  return sessions.map((session) => {
    const order = bookedFor(world, block, session, booked);
    if (order) {
      const payment = !order.paid_time && paymentOf(channel_code, order.cost, created_time);
      return { ...order, username: player.username, ...payment };
    }
    return newOrder(world, {
      grounds,
      block_id,
      created_time,
      player,
      settle_type: 10,
      channel_code,
      card_id,
      valid_time_start: stamp(session[0]),
      valid_time_end: stamp(session[1]),
    });
  });
}

const ordersOfBlocks = (world: World) =>
  blockSeeds().flatMap((block) => {
    const created_time = stamp(dayjs(block.first).subtract(27, 'day').hour(10));
    const bill_status = block.status === 1 ? 1 : 3;
    return blockOrders(world, block, sessionsOf(block), created_time).map((one) => ({ ...one, bill_status }));
  });

/** The orders from before the sandbox began, the newest first. */
export const seededOrders = part((world): OrderSeed[] =>
  world.venues
    .flatMap((venue) =>
      Array.from({ length: 28 }, (_, index) => ordersOfDay(world, venue, index - recentDays)).flat(),
    )
    .concat(
      ordersOfBlocks(world),
      world.venues.flatMap((venue) => pastOrders(world, venue)),
    )
    .sort((one, other) => other.created_time.localeCompare(one.created_time)),
);

/** All orders, the newest first. */
export const ordersOf = part((world): OrderSeed[] => seededOrders(world).map((order) => ({ ...order })));
