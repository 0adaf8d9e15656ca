import { stamp } from '../replies';
import { part, type World } from '../world';
import { type CardSeed, memberCards } from './members';
import { type OrderSeed, seededOrders } from './orders';

/** The order by which a card was sold or topped up, by the player or at the counter. */
export interface SaleSeed {
  id: number;
  stadium_id: number;
  user_id: number;
  card_id: number;
  trade_no: string;
  /** What was paid, and what the card got on top of it. */
  fee: number;
  recharge_present: number;
  /** What the card held then. */
  balance: number;
  channel_code: string;
  created_time: string;
}

/** A line of a card's history. */
export interface TradeSeed {
  id: number;
  stadium_id: number;
  user_id: number;
  card_id: number;
  type: number;
  /** 1 in, -1 out, 0 neither. */
  op: number;
  fee: number;
  /** What the card held afterwards. */
  balance: number;
  remark: string;
  created_time: string;
  [more: string]: any;
}

type Line = Pick<TradeSeed, 'type' | 'remark' | 'created_time'> & Partial<TradeSeed>;

/** What a card has paid for bookings, and got back, the newest first. A block booking is paid at once. */
function bookingsBy({ id }: CardSeed, orders: OrderSeed[]): [fen: number, line: Line][] {
  const paid = orders.filter(({ card_id }) => card_id === id);
  const blocks = new Set<number>();
  return paid.flatMap(({ id: bill_id, block_id, cost, bill_status, created_time }): [number, Line][] => {
    if (!block_id) {
      const payment: [number, Line] = [-cost, { type: 1, remark: '订场', bill_id, created_time }];
      return bill_status === 3
        ? [[cost, { type: 3, remark: '取消订场', bill_id, created_time }], payment]
        : [payment];
    }
    if (blocks.has(block_id)) return [];
    blocks.add(block_id);
    const sum = paid.reduce((all, order) => all + (order.block_id === block_id ? order.cost : 0), 0);
    return [[-sum, { type: 1, remark: '包场', is_block: 1, created_time }]];
  });
}

/**
 * A card's history, the newest line first. It is told backwards from what the card holds: what its bookings cost
 * beyond its value was topped up, and what they leave over was spent at the counter.
 */
function historyOf(world: World, card: CardSeed): TradeSeed[] {
  const { id: card_id, stadium_id, user_id, face_value, recharge_time, valid_time_end } = card;
  const lines: TradeSeed[] = [];
  let held = card.balance;
  const add = (fen: number, { id = world.nextId(), ...line }: Line) => {
    const money = { op: Math.sign(fen), fee: Math.abs(fen), balance: held };
    lines.push({ id, stadium_id, user_id, card_id, ...money, ...line });
    held -= fen;
  };
  const sold = { type: 2, op: 1, channel_code: 'wechat_app' };
  // Leaves enough for whatever was booked and cancelled before.
  const topUp = (created_time: string) =>
    add(held - (held % 10_000) - 20_000, { ...sold, remark: '充值', created_time });
  const bookings = bookingsBy(card, seededOrders(world));
  for (const [fen, line] of bookings) {
    if (held - fen > 2 * face_value) topUp(line.created_time);
    add(fen, line);
  }
  if (held > face_value) topUp(bookings.at(-1)![1].created_time);
  const expired = { type: 11, remark: '会员卡过期', channel_code: '', created_time: valid_time_end };
  const spent = { type: 1, remark: '线下消费', created_time: recharge_time };
  if (held < face_value) add(held - face_value, { id: 80_000 + card_id, ...(card.status ? spent : expired) });
  add(face_value, { ...sold, id: 70_000 + card_id, remark: '购卡', created_time: recharge_time });
  return lines;
}

export const newestFirst = <Row extends { created_time: string }>(rows: Row[]) =>
  rows.sort((one, other) => other.created_time.localeCompare(one.created_time));

/** The history of all cards, the newest first. */
export const tradesOf = part((world): TradeSeed[] =>
  newestFirst(memberCards(world).flatMap((card) => historyOf(world, card))),
);

/** What a member bought in the venue with a card: all that it spent on no booking. */
export const isPurchase = ({ type, op, bill_id, is_block }: TradeSeed) =>
  type === 1 && op === -1 && !bill_id && !is_block;

/** `value` is what the card is worth for it. */
const saleOf = (value: number, sale: Omit<SaleSeed, 'trade_no' | 'recharge_present'>): SaleSeed => ({
  ...sale,
  trade_no: `KC${sale.id}`,
  recharge_present: Math.max(0, value - sale.fee),
});

/** All card sales, the newest first. Whoever tops a card up gets it at the price of a new one. */
export const salesOf = part((world): SaleSeed[] =>
  tradesOf(world)
    .filter(({ type, channel_code }) => type === 2 && channel_code)
    .map(({ id: trade, stadium_id, user_id, card_id, fee: value, balance, created_time }) => {
      const { sale_price, face_value } = memberCards(world).find((card) => card.id === card_id)!;
      const id = trade === 70_000 + card_id ? 60_000 + card_id : world.nextId();
      const fee = face_value ? Math.round((value * sale_price) / face_value) : sale_price;
      const channel_code = 'wechat_app';
      return saleOf(value, { id, stadium_id, user_id, card_id, fee, balance, channel_code, created_time });
    }),
);

/** The venue has sold or topped up a card itself: `fee` is what it got, `value` what the card is worth for it. */
export function sellAtCounter(
  world: World,
  { id: card_id, stadium_id, user_id, balance }: CardSeed,
  fee: number,
  value = fee,
  created_time = stamp(),
) {
  const id = world.nextId();
  const channel_code = 'off_line';
  const sale = { id, stadium_id, user_id, card_id, fee, balance, channel_code, created_time };
  salesOf(world).push(saleOf(value, sale));
  newestFirst(salesOf(world));
}

/** The one way to change what a card holds: it leaves a line in the card's history. */
export function moveMoney(
  world: World,
  card: CardSeed,
  fen: number,
  more: Pick<TradeSeed, 'type' | 'remark'> & Partial<TradeSeed>,
) {
  const trades = tradesOf(world);
  const { id: card_id, stadium_id, user_id } = card;
  card.balance += fen;
  trades.unshift({
    id: world.nextId(),
    stadium_id,
    user_id,
    card_id,
    created_time: stamp(),
    op: Math.sign(fen),
    fee: Math.abs(fen),
    balance: card.balance,
    ...more,
  });
}
