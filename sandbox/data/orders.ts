import { type Dayjs, dayjs, now } from 'kovan-util/clock';
import { stamp } from '../replies';
import { perWorld, type World } from '../world';
import { type BlockSeed, type BlockTerms, blockSeeds, type Session, sessionsOf } from './blocks';
import { clubsOf } from './clubs';
import { type GroundSeed, priceAt } from './grounds';
import { type CardSeed, memberCards } from './members';
import { type Player, players } from './regulars';
import type { VenueSeed } from './venues';

/** An order as the servers store and send it. Money is in fen. */
export interface OrderSeed {
  id: number;
  stadium_id: number;
  ground_ids: number[];
  /**
   * The kind by which lists filter: 1 ordinary, 2 added hours, 4 manual, 5 idle hours, 7 club, 10 block
   * booking or whole venue. Sold by the robot: 3 activities, 11 to 14 and 16 idle hours. 17 is sold at a
   * premium.
   */
  settle_type: number;
  valid_time_start: string;
  valid_time_end: string;
  created_time: string;
  paid_time: string;
  bill_status: number;
  channel_code: string;
  cost: number;
  /** The booked slots, at the prices of the day on which the order was made. */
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

/** Returns the length of the venue's slots, in hours. */
export const slotHoursOf = (venue: VenueSeed) => (venue.is_half_time ? 0.5 : 1);

export interface Row {
  valid_time_start: string;
  valid_time_end: string;
  price: number;
  price_type: 0 | 1;
  ordered: 0 | 1;
}

type CourtRow = Row & { stadium_ground_code: string };

/** Returns the slots in which the court can be booked, with their prices and whether they are taken. */
export function slotsOf(
  world: World,
  ground: GroundSeed,
  from: Dayjs,
  to: Dayjs,
  orders: OrderSeed[],
): Row[] {
  const step = slotHoursOf(world.venue(ground.stadium_id)!);
  const courtOrders = orders.filter(
    ({ ground_ids, bill_status }) => bill_status === 1 && ground_ids.includes(ground.id),
  );
  const rows: Row[] = [];
  const first = from.startOf('hour').add(step === 0.5 && from.minute() >= 30 ? 30 : 0, 'minute');
  for (let time = first; time.isBefore(to); time = time.add(step, 'hour')) {
    const price = priceAt(world, ground, time.day(), time.hour() + time.minute() / 60);
    if (!price) continue;
    const [start, end] = [stamp(time), stamp(time.add(step, 'hour'))];
    const isTaken = courtOrders.some(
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

/** Returns what a slot costs with the card. Some cards have prices of their own, per hour or per person. */
function priceWithCard({ discount_rate, recharge_rule_info }: CardSeed, row: Row) {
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

/** Returns what the slots cost with the card, or without one. */
export function costWithCard(world: World, card_id: number | undefined, rows: Row[]) {
  const card = memberCards(world).find(({ id }) => id === card_id);
  return card ? rows.reduce((sum, row) => sum + priceWithCard(card, row), 0) : priceOf(rows);
}

/** Returns what the venue gets of an order's cost, after the platform has taken its 6%. */
export const venueShareOf = (cost: number) => Math.round(cost * 0.94);

export const onlineChannels = ['wechat_app', 'balance'];

/** Whether the payment went through the platform. The venue itself has received all other payments. */
export const isPaidOnline = ({ channel_code }: { channel_code: string }) =>
  onlineChannels.includes(channel_code);

/**
 * Returns how an order is paid, and what the platform owes the venue for it. Unpaid orders have the channel
 * "un_pay".
 */
export function paymentOf(channel_code: string, cost: number, time: string) {
  const money = isPaidOnline({ channel_code }) ? cost : 0;
  return {
    channel_code,
    channel_name: channels[channel_code],
    paid_time: channel_code === 'un_pay' ? '' : time,
    money,
    settle: venueShareOf(money),
    add_earning: venueShareOf(money),
  };
}

interface BookingDetails {
  grounds: GroundSeed[];
  player: Player;
  settle_type: number;
  channel_code: string;
  [more: string]: any;
}

type TimesAndCost = Pick<OrderSeed, 'valid_time_start' | 'valid_time_end' | 'created_time'> & {
  cost?: number;
};

/**
 * Creates an order with all the fields that the servers send. It costs the sum of its slots, unless `cost`
 * says otherwise.
 */
export function newOrder(
  world: World,
  { grounds, player, ...more }: BookingDetails & TimesAndCost,
): OrderSeed {
  const { settle_type, channel_code, created_time } = more;
  const period = [dayjs(more.valid_time_start), dayjs(more.valid_time_end)] as const;
  const rows = grounds.flatMap((ground) =>
    slotsOf(world, ground, ...period, []).map((row) => ({ ...row, stadium_ground_code: ground.name })),
  );
  const cost = more.cost ?? costWithCard(world, more.card_id, rows);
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

/**
 * Returns the fields of an order that is paid with a card: a player who already held one at `time`, and the
 * card's id. If nobody did, the order is paid from the player's wallet.
 */
function paidByCard(world: World, stadium_id: number, { id }: Player, time: string) {
  const cards = memberCards(world).filter(
    (card) => card.stadium_id === stadium_id && card.face_value >= 100_000 && card.recharge_time < time,
  );
  const holders = players.flatMap((player) =>
    cards.filter(({ user_id }) => user_id === player.id).map((card) => ({ player, card_id: card.id })),
  );
  return holders[id % holders.length] ?? { channel_code: 'balance' };
}

/**
 * The time on which all initial orders are based. If each one read the clock, a second passing in between
 * could change which is the newest.
 */
const seededAt = perWorld(() => now());

function order(
  world: World,
  { from, hours, ...more }: BookingDetails & { from: Dayjs; hours: number },
): OrderSeed {
  const { grounds, player } = more;
  const to = from.add(hours, 'hour');
  const createdAt = (from.isBefore(seededAt(world)) ? from : seededAt(world)).subtract(
    3 + (player.id % 20),
    'hour',
  );
  const { stadium_id } = grounds[0]!;
  const created_time = stamp(createdAt);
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

const usualOrders = [
  { hour: 19, hours: 2, settle_type: 1, channel_code: 'wechat_app' },
  { hour: 20, hours: 2, settle_type: 1, channel_code: 'stadium_balance' },
  { hour: 18, hours: 2, settle_type: 4, channel_code: 'off_line' },
  { hour: 10, hours: 2, settle_type: 5, channel_code: 'balance' },
  { hour: 14, hours: 1, settle_type: 4, channel_code: 'un_pay' },
  { hour: 19, hours: 1, settle_type: 7, channel_code: 'wechat_app' },
];

/**
 * Returns the venue's orders on the day that is `offset` days from today: two out of three courts have one.
 * Called for every day from three weeks ago to next week.
 */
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
    const { hour, ...more } = usualOrders[Math.floor(seed / 3) % usualOrders.length]!;
    const player = players[seed % players.length]!;
    const bill_status = seed % 11 === 0 ? 3 : 1;
    const from = day.add(hour, 'hour');
    // Upcoming orders from WeChat still have to be accepted.
    const needsAcceptance = from.isAfter(now()) && bill_status === 1;
    const isWechat = venue.is_wechat_stadium && more.settle_type !== 4;
    const channel = isWechat && { from_source: 6, status: needsAcceptance ? 0 : 1 };
    return [order(world, { grounds: [ground], from, player, bill_status, ...more, ...channel })];
  });
}

/** Orders that only past days have, each at an hour that the usual orders leave free. */
const rareOrders = [
  { hour: 15, hours: 1, settle_type: 4, channel_code: 'wechat_app' },
  { hour: 16, hours: 2, settle_type: 1, channel_code: 'wechat_app', deal_by: 3, needsAI: true },
  { hour: 7, hours: 2, settle_type: 2, channel_code: 'wechat_app', needsAI: true },
];

/** Orders that the platform's services bring to an AI venue: one a day, in turn. */
const serviceOrders = [11, 3, 17, 12, 14, 13, 16].map((settle_type) => ({
  hour: 12,
  hours: 1,
  settle_type,
  channel_code: settle_type % 2 ? 'wechat_app' : 'balance',
}));

const [recentDays, earlierDays] = [21, 130];

/**
 * Returns a few more orders for each past day, so that earlier months have some, too. They go back to when
 * the venue went online, but at most four months.
 */
function pastOrders(world: World, venue: VenueSeed): OrderSeed[] {
  const grounds = world.grounds.filter(({ stadium_id }) => stadium_id === venue.id);
  if (!grounds.length) return [];
  const isAI = Boolean(venue.online_status & 8);
  return Array.from({ length: earlierDays }, (_, index) => index + 1).flatMap((daysAgo) => {
    const day = now().startOf('day').subtract(daysAgo, 'day');
    if (stamp(day.subtract(1, 'day')) < venue.order_online_time) return [];
    const { needsAI, ...special } = rareOrders[daysAgo % rareOrders.length]!;
    const kinds = [
      ...(daysAgo > recentDays ? [usualOrders[daysAgo % usualOrders.length]!] : []),
      ...(isAI || !needsAI ? [special] : []),
      ...(isAI ? [serviceOrders[daysAgo % serviceOrders.length]!] : []),
    ];
    const [ground, player] = [grounds[daysAgo % grounds.length]!, players[daysAgo % players.length]!];
    return kinds.map(({ hour, ...more }) =>
      order(world, { grounds: [ground], from: day.hour(hour), player, ...more }),
    );
  });
}

export const groundsOfBlock = (world: World, { stadium_id, grounds }: BlockTerms) =>
  world.grounds.filter((ground) => ground.stadium_id === stadium_id && grounds.includes(ground.id));

type PaidTerms = BlockTerms & { card_id: number };

/**
 * Returns the existing order for a session, if it is on the same courts and has the same card. Such an order
 * keeps its prices when the block booking is changed.
 */
function existingOrder(world: World, block: PaidTerms, [from, to]: Session, existingOrders: OrderSeed[]) {
  const courts = groundsOfBlock(world, block).map(({ id }) => id);
  return existingOrders.find(
    ({ valid_time_start, valid_time_end, ground_ids, card_id }) =>
      valid_time_start === stamp(from) &&
      valid_time_end === stamp(to) &&
      ground_ids.join() === courts.join() &&
      card_id === block.card_id,
  );
}

export function blockCost(world: World, block: PaidTerms, sessions: Session[], existingOrders: OrderSeed[]) {
  const currentCost = (session: Session) => {
    const rows = groundsOfBlock(world, block).flatMap((ground) => slotsOf(world, ground, ...session, []));
    return costWithCard(world, block.card_id, rows);
  };
  return sessions.reduce(
    (sum, session) =>
      sum + (existingOrder(world, block, session, existingOrders)?.cost ?? currentCost(session)),
    0,
  );
}

/**
 * Returns how a block booking is paid: with a card, or through WeChat at an AI venue. Other venues settle
 * with their customers themselves.
 */
export const blockChannel = (world: World, { stadium_id, card_id }: BlockSeed) =>
  card_id ? 'stadium_balance' : world.venue(stadium_id)!.online_status >= 8 ? 'wechat_app' : 'off_line';

export function blockOrders(
  world: World,
  block: BlockSeed,
  sessions: Session[],
  created_time: string,
  channel_code = blockChannel(world, block),
  existingOrders: OrderSeed[] = [],
) {
  const { id: block_id, mobile, customer, card_id } = block;
  const grounds = groundsOfBlock(world, block);
  if (!grounds.length) return [];
  const stranger = { id: 0, username: customer, vip_name: '', mobile };
  const player = players.find((one) => one.mobile === mobile) ?? stranger;
  return sessions.map((session) => {
    const order = existingOrder(world, block, session, existingOrders);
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

/** All orders as they were when the sandbox started, newest first. */
export const seededOrders = perWorld((world): OrderSeed[] =>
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

/** All orders, newest first. */
export const ordersOf = perWorld((world): OrderSeed[] => seededOrders(world).map((order) => ({ ...order })));
