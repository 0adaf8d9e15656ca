import { stamp } from '../replies';
import { perWorld, type World } from '../world';
import { type CardSeed, memberCards } from './members';
import { type OrderSeed, seededOrders } from './orders';

/** The order with which a card was bought or topped up, by the player or at the counter. */
export interface SaleSeed {
  id: number;
  stadium_id: number;
  user_id: number;
  card_id: number;
  trade_no: string;
  /** What was paid. `recharge_present` is what the card got on top of that. */
  fee: number;
  recharge_present: number;
  /** The card's balance after the sale. */
  balance: number;
  channel_code: string;
  created_time: string;
}

/** An entry in a card's history. */
export interface TradeSeed {
  id: number;
  stadium_id: number;
  user_id: number;
  card_id: number;
  type: number;
  /** 1 for money in, -1 for money out, 0 for neither. */
  op: number;
  fee: number;
  /** The card's balance after the entry. */
  balance: number;
  remark: string;
  created_time: string;
  [more: string]: any;
}

type Line = Pick<TradeSeed, 'type' | 'remark' | 'created_time'> & Partial<TradeSeed>;

/** Returns a card's payments and refunds for bookings, newest first. A block booking is a single payment. */
function bookingTrades({ id }: CardSeed, orders: OrderSeed[]): [fen: number, line: Line][] {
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
 * Returns an invented history of the card, newest entry first. It is calculated backwards from the current
 * balance. If the balance and the bookings together exceed the card's value, the card was topped up. What is
 * then missing from the value was spent at the counter, or lost when the card expired.
 */
function historyOf(world: World, card: CardSeed): TradeSeed[] {
  const { id: card_id, stadium_id, user_id, face_value, recharge_time, valid_time_end } = card;
  const trades: TradeSeed[] = [];
  let runningBalance = card.balance;
  const add = (fen: number, { id = world.nextId(), ...line }: Line) => {
    const money = { op: Math.sign(fen), fee: Math.abs(fen), balance: runningBalance };
    trades.push({ id, stadium_id, user_id, card_id, ...money, ...line });
    runningBalance -= fen;
  };
  const saleFields = { type: 2, op: 1, channel_code: 'wechat_app' };
  // Leaves at least 200 yuan on the card before the top-up. Going further back, refunds of cancelled bookings
  // are subtracted first, and the balance mustn't become negative.
  const topUp = (created_time: string) =>
    add(runningBalance - (runningBalance % 10_000) - 20_000, { ...saleFields, remark: '充值', created_time });
  const bookings = bookingTrades(card, seededOrders(world));
  for (const [fen, line] of bookings) {
    if (runningBalance - fen > 2 * face_value) topUp(line.created_time);
    add(fen, line);
  }
  if (runningBalance > face_value) topUp(bookings.at(-1)![1].created_time);
  const expired = { type: 11, remark: '会员卡过期', channel_code: '', created_time: valid_time_end };
  const spent = { type: 1, remark: '线下消费', created_time: recharge_time };
  if (runningBalance < face_value)
    add(runningBalance - face_value, { id: 80_000 + card_id, ...(card.status ? spent : expired) });
  add(face_value, { ...saleFields, id: 70_000 + card_id, remark: '购卡', created_time: recharge_time });
  return trades;
}

export const sortNewestFirst = <Row extends { created_time: string }>(rows: Row[]) =>
  rows.sort((one, other) => other.created_time.localeCompare(one.created_time));

/** The history of all cards, newest first. */
export const tradesOf = perWorld((world): TradeSeed[] =>
  sortNewestFirst(memberCards(world).flatMap((card) => historyOf(world, card))),
);

/** Whether the entry is a purchase at the venue: a payment for something other than a booking. */
export const isPurchase = ({ type, op, bill_id, is_block }: TradeSeed) =>
  type === 1 && op === -1 && !bill_id && !is_block;

/** Creates a sale. `value` is the amount credited to the card; the part above the price is a bonus. */
const newSale = (value: number, sale: Omit<SaleSeed, 'trade_no' | 'recharge_present'>): SaleSeed => ({
  ...sale,
  trade_no: `KC${sale.id}`,
  recharge_present: Math.max(0, value - sale.fee),
});

/** All card sales, newest first. A top-up has the same discount as a new card. */
export const salesOf = perWorld((world): SaleSeed[] =>
  tradesOf(world)
    .filter(({ type, channel_code }) => type === 2 && channel_code)
    .map(({ id: trade, stadium_id, user_id, card_id, fee: value, balance, created_time }) => {
      const { sale_price, face_value } = memberCards(world).find((card) => card.id === card_id)!;
      const id = trade === 70_000 + card_id ? 60_000 + card_id : world.nextId();
      const fee = face_value ? Math.round((value * sale_price) / face_value) : sale_price;
      const channel_code = 'wechat_app';
      return newSale(value, { id, stadium_id, user_id, card_id, fee, balance, channel_code, created_time });
    }),
);

/**
 * Records that the venue itself has sold or topped up a card. `fee` is the price, `value` the amount credited
 * to the card.
 */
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
  salesOf(world).push(newSale(value, sale));
  sortNewestFirst(salesOf(world));
}

/** Changes a card's balance and adds an entry to its history. Never change the balance in any other way. */
export function changeCardBalance(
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
