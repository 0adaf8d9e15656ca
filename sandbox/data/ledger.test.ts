/*
 * Checks that the invented card histories agree with balances, orders and sales, and that cards
 * are charged, refunded and refused as their terms say. Before each test the clock is set and a
 * manager signs in. The tests then read the seeds straight from the world and send requests to the
 * same world, so a change made by a request shows up in the seed objects. Amounts are in fen,
 * except the settlement items, which are in yuan.
 */
import { getApi, postApi } from 'kovan-util/api';
import { setClock } from 'kovan-util/clock';
import { stageOf } from '../areas/orders/matching';
import { orderSections } from '../areas/orders/sections';
import { signInAs, useSandbox } from '../testing';
import { clubsOf } from './clubs';
import { salesOf, tradesOf } from './ledger';
import { memberCards } from './members';
import { type OrderSeed, ordersOf } from './orders';

const sandbox = useSandbox();

/**
 * A row without the field makes the sum NaN, which fails the comparisons below instead of passing
 * as 0.
 */
const sumFen = (rows: object[], field: string) => rows.reduce((sum, row: any) => sum + Number(row[field]), 0);

beforeEach(() => {
  setClock('2026-05-13 19:17:00');
  signInAs(sandbox(), 1);
});

it('has transactions that add up to the balance of each card, and one for every booking paid by card', () => {
  const { world } = sandbox();
  for (const { id, balance } of memberCards(world)) {
    const cardTrades = tradesOf(world).filter(({ card_id }) => card_id === id);
    // `op` gives the sign and `fee` the size of an entry. Card 6001 without bookings would have
    // +100000 for the purchase and -12000 spent at the counter, which leaves its balance of 88000.
    // The id is compared too so that a failure names the card.
    expect({ id, held: cardTrades.reduce((sum, { op, fee }) => sum + op * fee, 0) }).toEqual({
      id,
      held: balance,
    });
    expect({ id, isInDebt: cardTrades.some((trade) => trade.balance < 0) }).toEqual({ id, isInDebt: false });
  }
  const paidByCard = ordersOf(world).filter(({ channel_code }) => channel_code === 'stadium_balance');
  // The orders of a block booking share one entry that has no `bill_id`, so they can't be matched
  // one by one and are let through.
  const hasTrade = ({ id, block_id }: OrderSeed) =>
    block_id || tradesOf(world).some(({ bill_id, op }) => bill_id === id && op === -1);
  // Without this, the next check would also pass if no order were paid by card.
  expect(paidByCard.length).toBeGreaterThan(50);
  expect(paidByCard.filter((order) => !hasTrade(order))).toEqual([]);
  expect(tradesOf(world).filter(({ type }) => type === 2)).toHaveLength(salesOf(world).length);
});

it.each([101, 102])(
  'gives the same amounts on all tabs of the home screen of venue %i',
  async (stadium_id) => {
    const month = { stadium_id, month: '2026-05', date_start: '2026-05-13', date_end: '2026-05-13' };
    const { data: days } = await getApi<Record<string, object>>('turnover/month', month);
    const { data: tab } = await getApi<any>('stadium-statistics/business', { ...month, scope: 'vip,club' });
    const daily = Object.values(days);
    expect(tab.stadium_vip.money).toBe(sumFen(daily, 'bill_sum') + sumFen(daily, 'consume_sum'));
    expect(tab.stadium_vip.money).toBeGreaterThan(0);
    expect(tab.stadium_club.money > 0).toBe(
      clubsOf(sandbox().world).some((club) => club.stadium_id === stadium_id),
    );

    const { data: open } = await getApi<any>('settlement-record/item-detail', { stadium_id });
    const list = {
      stadium_id,
      valid_time_start: open.settle_start_time,
      valid_time_end: open.settle_end_time,
    };
    const { data: orders } = await getApi<any>('bill/list', { ...list, version: 3, bill_stage: 4 });
    // The item is in yuan and the order list in fen. Rounding is needed because 19.99 * 100 gives
    // 1998.9999999999998.
    const { value } = open.items.find(({ name }: { name: string }) => name === '订场收入');
    expect(orders.total_data.total_settle).toBe(Math.round(Number(value) * 100));
  },
);

it('refunds a cancelled order to its card, but cancels none whose money has been transferred', async () => {
  const { world } = sandbox();
  const played = ordersOf(world).filter((order) => order.stadium_id === 102 && stageOf(order) === 4);
  const cardOrder = played.find(({ card_id }) => card_id)!;
  // This is the card object of the world itself, so its balance has to be copied before the order
  // is cancelled.
  const card = memberCards(world).find(({ id }) => id === cardOrder.card_id)!;
  const { balance } = card;
  await postApi('bill/cancel-by-manager', { bill_id: cardOrder.id });
  expect([cardOrder.bill_status, card.balance]).toEqual([3, balance + cardOrder.cost]);

  const transferred = played.filter(({ money }) => money > 0).at(-1)!;
  await expect(postApi('bill/cancel-by-manager', { bill_id: transferred.id })).rejects.toMatchObject({
    message: '订单已结算，不能取消',
  });
});

// The last column is what the card pays for two hours at 6000 each: 85% of 12000 is 10200, a rate
// of 0 makes it free, and the fifth type replaces each 6000 by 4990, which makes 9980.
it.each([
  ['储值卡', 6001, '13910010001', 12000],
  ['金卡', 6006, '13910010011', 10200],
  ['月卡', 6007, '13910010011', 0],
  ['优惠卡', 6008, '13910010012', 9980],
])('charges a %s the quoted price, and keeps it when prices change', async (_, id, mobile, cost) => {
  // Card 6007 is valid until the end of the day on which the cards are created, so the clock has
  // to move before `memberCards` is read. A card that ended on the 13th would be refused for this
  // slot.
  setClock('2026-05-14 07:00:00');
  const { world } = sandbox();
  const card = memberCards(world).find((one) => one.id === id)!;
  const { balance } = card;
  const slot = { start_time: '2026-05-14 08:00:00', end_time: '2026-05-14 10:00:00', ground_ids: '10101' };
  const venue = { stadium_id: 101, ...slot };
  expect((await postApi('payment/prepay', { ...venue, id, total: 12000 })).data).toBe(cost);
  const order = { mobile, card_id: id, realfee: cost };
  const { bill } = (await postApi<any>('bill/create-by-manager', { ...venue, ...order })).data;
  expect([bill.cost, card.balance]).toEqual([cost, balance - cost]);

  // Looks the order up again on each call, so the second result is computed after the prices have
  // changed.
  const currentSections = () => orderSections(world, ordersOf(world).find((one) => one.id === bill.id)!);
  const before = currentSections();
  for (const price of world.prices) price.price += 500;
  expect(currentSections()).toEqual(before);
});

it('accepts no card after its last day', async () => {
  const venue = { stadium_id: 101, mobile: '13910010011' };
  const on = (day: string) => ({
    ...venue,
    start_time: `${day} 22:00:00`,
    end_time: `${day} 23:00:00`,
    ground_ids: '10101',
  });
  const expired = { message: '会员卡在订场当天已过期' };
  const [tonight, tomorrow] = ['2026-05-13', '2026-05-14'].map(on);
  expect((await postApi('payment/prepay', { ...tonight, id: 6007, total: 1 })).data).toBe(0);
  await expect(postApi('payment/prepay', { ...tomorrow, id: 6007, total: 1 })).rejects.toMatchObject(expired);
  const order = { ...tomorrow, card_id: 6007, realfee: 0 };
  await expect(postApi('bill/create-by-manager', order)).rejects.toMatchObject(expired);
  // Starts and ends on the same Thursday, so its single session falls on the day after the card's
  // last.
  const block = {
    ...venue,
    grounds: '10101',
    weeks: '4',
    block_clock_start: 8,
    block_clock_start_min: 0,
    block_clock_end: 9,
    block_clock_end_min: 0,
    effect_time_start: '2026-05-14 00:00:00',
    effect_time_end: '2026-05-14 00:00:00',
    is_exclude: 0,
    card_id: 6007,
    is_confirm: 0,
  };
  await expect(postApi('stadium-block/add', block)).rejects.toMatchObject(expired);
});
