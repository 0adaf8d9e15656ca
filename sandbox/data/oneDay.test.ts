/*
 * Sends bookings, card sales, transfers and cancellations to the sandbox and checks that the
 * screens still agree on the money. `figuresOf` collects the sums of one venue,
 * `consistentFigures` compares them with each other, and the tests compare its results from before
 * and after a change. A test therefore takes its `first` figures before it changes anything. The
 * requests name 13 May 2026, so the comparisons are made only while the clock is on that day.
 */
import { getApi, postApi } from 'kovan-util/api';
import { setClock } from 'kovan-util/clock';
import { signInAs, useSandbox } from '../testing';
import { clubsOf } from './clubs';
import { memberCards } from './members';
import { ordersOf } from './orders';

const sandbox = useSandbox();

const [day, month] = ['2026-05-13', '2026-05'];
const today = { from_time: `${day} 00:00:00`, to_time: `${day} 23:59:59` };
const thisMonth = { valid_time_start: `${month}-01 00:00:00`, valid_time_end: '2026-06-01 00:00:00' };

/**
 * Reads the first number in a text as yuan, so '12.50' gives 1250. The amount must come first and
 * have no thousands separator: '1,200' would be read as 1 yuan. A text without a number gives NaN,
 * which equals no sum.
 */
const parseFen = (text: string) => Math.round(Number(/-?[\d.]+/.exec(text)?.[0]) * 100);

/**
 * Shared by `received` and `byCard`, so that these two differ in how the orders were paid and not
 * in which orders they look at.
 */
const paidByPlayers = { bill_type: '1,7', bill_status: 1, pay_status: 1 };

/** Returns the current figures of a venue from every screen that shows a sum. */
async function figuresOf(stadium_id: number) {
  const ask = async (path: string, params: object = {}) =>
    (await getApi<any>(path, { stadium_id, ...params })).data;
  const statistics = (page: string, scope: string) =>
    ask(`stadium-statistics/${page}`, { date_start: day, date_end: day, scope });
  const totals = async (keys: object) => (await ask('bill/list', { version: 3, ...keys })).total_data;
  // Selects orders by the time they were made, while `thisMonth` selects by the time they are
  // played. An order made today for tomorrow therefore counts in today's income.
  const createdToday = { created_time_start: today.from_time, created_time_end: today.to_time };
  // The reports sort their days differently: today is the first entry of `days` but the last one
  // of `turnover/month`. Lists are fetched as a single page of 50 rows, so the comparisons of
  // whole lists need venues with no more rows than that.
  return {
    home: (await statistics('main', '-ai')).today_bill,
    ai: await statistics('business', 'settlement,vip'),
    tiles: await statistics('management', 'bill,vip'),
    made: await totals({ ...createdToday, bill_status: 1 }),
    received: await totals({
      ...createdToday,
      ...paidByPlayers,
      money_type: 2,
      channel_code: 'wechat_app,balance',
    }),
    byCard: await totals({ ...createdToday, ...paidByPlayers, channel_code: 'stadium_balance' }),
    month: await totals(thisMonth),
    days: await ask('turnover/paid-in-amount', { month }),
    sales: await ask('payment/list-stadium-recharge', today),
    cardUse: Object.values<any>(await ask('turnover/month', { month })).at(-1),
    books: await ask('finance/month-realtime', { date_start: `${month}-01`, date_end: `${month}-31` }),
    monthSales: await ask('payment/list-stadium-recharge-info', {
      from_time: thisMonth.valid_time_start,
      to_time: thisMonth.valid_time_end,
    }),
    open: await ask('settlement-record/item-detail'),
    account: (await ask('stadium-user/info')).user.merchant_balance,
    members: (await ask('stadium-vip/list-info', { page_size: 50 })).data as any[],
    cards: await Promise.all(
      memberCards(sandbox().world)
        .filter((card) => card.stadium_id === stadium_id)
        .map(({ id: card_id, user_id }) => postApi<any>('user/extra-info', { stadium_id, user_id, card_id })),
    ),
    notices: (await ask('notification/list-v2', { list_type: 4, page: 1, page_size: 50 })) as any[],
    transfers: (await ask('settlement-record/list', { page_size: 50 })).data as any[],
  };
}

/** Returns the venue's figures, after checking that each figure is the same on all screens that show it. */
async function consistentFigures(stadium_id: number) {
  const figures = await figuresOf(stadium_id);
  const { home, ai, tiles, sales, books, month, open } = figures;
  // Both sides leave out cards sold at the counter. Those appear in `monthSales` and `books`,
  // which are compared with each other further down.
  expect(home).toMatchObject({ recharge_total: sales.total_fee, recharge_count: sales.total });
  expect(home.bill_count).toBe(figures.received.total_counts);
  // An AI venue sees what the players paid, any other venue what it is credited.
  expect(home.bill_total).toBe(figures.received[stadium_id === 101 ? 'total_cost' : 'total_settle']);
  expect(figures.days[0]).toMatchObject({ billsum: home.bill_total, rechargesum: home.recharge_total });
  expect(home.vip_bill_money).toBe(figures.byCard.total_cost);
  // Card spending is made up of bookings and of purchases at the counter, so both sums of the day
  // are needed.
  expect(home.bill_card_total).toBe(figures.cardUse.bill_sum + figures.cardUse.consume_sum);
  // `thisMonth` names no status, so the order list also counts cancelled orders, which the tile
  // shows separately. Their cost, however, is not in the list's `total_cost`.
  expect(month.total_counts).toBe(tiles.bill.month_count + tiles.bill.month_cancel);
  // `stadium_vip.money` covers the month even though the request names a single day, so it is
  // compared with the monthly spending on the venue's cards.
  expect(ai.stadium_vip.money).toBe(figures.cards.reduce((sum, { data }) => sum + data.monthly_cost, 0));
  expect(books.advance_money).toBe(figures.monthSales.total_fee);
  // The items are texts in yuan and the total is a number in fen, so each item is converted before
  // adding.
  expect(open.items.reduce((sum: number, { value }: { value: string }) => sum + parseFen(value), 0)).toBe(
    open.settle_money,
  );
  expect(ai.settlement.money).toBe(open.settle_money);
  const transferNotices = figures.notices.filter(({ msg_sub_type }) => msg_sub_type === 3);
  // Compares the order as well as the amounts: notices and transfers have to be sorted the same
  // way.
  expect(transferNotices.map(({ content }) => parseFen(content))).toEqual(
    figures.transfers.map(({ earning }) => earning),
  );
  return figures;
}

beforeEach(() => {
  setClock(`${day} 15:20:00`);
  signInAs(sandbox(), 1);
});

it('keeps the figures of a venue consistent after a booking, a card sale, a purchase, a transfer and cancellations', async () => {
  const venue = { stadium_id: 102 };
  const { world } = sandbox();
  // Any ground of the venue will do, because the price is asked for below and not assumed.
  const ground = world.grounds.find(({ stadium_id }) => stadium_id === 102)!;
  const first = await consistentFigures(102);

  // A manual order for this afternoon, not paid yet.
  const slot = { start_time: `${day} 16:00:00`, end_time: `${day} 17:00:00`, ground_ids: String(ground.id) };
  // The quoted price is sent back as `realfee`, so `fee` is the exact amount by which the sums
  // below must rise.
  const { data: fee } = await getApi<number>('bill/preview-cost-by-manager', { ...venue, ...slot });
  const { data: created } = await postApi<any>('bill/create-by-manager', {
    ...venue,
    ...slot,
    mobile: '13910010002',
    realfee: fee,
    is_pay: 0,
  });
  const booked = await consistentFigures(102);
  // An unpaid order counts as unpaid and in the month's order total at once, but adds nothing to
  // the money that is waiting to be transferred.
  expect(booked.home.manual_unpaid).toBe(first.home.manual_unpaid + fee);
  expect(booked.month.total_cost).toBe(first.month.total_cost + fee);
  expect(booked.open.settle_money).toBe(first.open.settle_money);

  // The counter sells a card worth 500 yuan for 450.
  const member = first.members.find(({ mobile }) => mobile === '13910010011');
  // `vip_id` is the id of the membership at this venue, not the user's: user 8011 is member 6000 +
  // 100 + 8011 = 14111 at venue 102. The requests for spending below take the `user_id` instead.
  await postApi('stadium-vip-card-setting/add', {
    ...venue,
    vip_id: member.id,
    card_type: 1,
    card_name: '储值卡',
    recharge_time: day,
    face_value: 50000,
    sale_price: 45000,
    balance: 50000,
    valid_time_end: '2027-05-13',
    discount_desc: '[]',
    disable_time: '[]',
  });
  const sold = await consistentFigures(102);
  const buyer = sold.members.find(({ id }) => id === member.id);
  // This member has no card at venue 102 beforehand, so the new card alone makes up these figures.
  // `all_cost` is the price paid, and `balance` is the higher amount credited to the card.
  expect(buyer).toMatchObject({ vip_buy_count: 1, all_cost: 45000, balance: 50000 });
  expect(sold.monthSales.total_fee).toBe(first.monthSales.total_fee + 45000);
  expect(sold.books.advance_money).toBe(first.books.advance_money + 45000);
  // The platform's sums stay the same: the payment for the card didn't go through the platform.
  expect([sold.open, sold.home]).toMatchObject([
    { settle_money: first.open.settle_money },
    { turnover_total: first.home.turnover_total },
  ]);

  const { data: cards } = await getApi<any[]>('stadium-balance/vip-card', {
    ...venue,
    user_id: member.user_id,
  });
  // The card was created by the request above, so its id has to be fetched. It is the member's
  // only card at this venue, hence `cards[0]`. Spending 12050 of its 50000 leaves 37950.
  const spending = { cost: 12050, cost_desc: '球拍', card_id: cards[0].id, user_id: member.user_id };
  await postApi('stadium-balance/cost', { ...venue, ...spending });
  const spent = await consistentFigures(102);
  expect(spent.members.find(({ id }) => id === member.id)).toMatchObject({
    balance: 37950,
    monthly_cost: 12050,
  });
  expect(spent.home.bill_card_total).toBe(sold.home.bill_card_total + 12050);

  // The transfer covers orders that have ended. Tonight's orders aren't part of it and can still be
  // cancelled.
  const { settle_start_time: date_from, settle_end_time: date_end, pure_earning: earning } = spent.open;
  // If nothing were open, the checks of the emptied account below would prove nothing.
  expect(earning).toBeGreaterThan(0);
  expect(spent.account).toBe(earning);
  setClock(`${day} 15:21:00`);
  const transfer = { ...venue, date_from, date_end, earning, fee: 0, payee_name: '王建国' };
  await postApi('settlement-record/add', transfer);
  const emptied = await consistentFigures(102);
  expect([emptied.open.settle_money, emptied.account, emptied.transfers[0].earning]).toEqual([0, 0, earning]);
  // The same request can't succeed twice, since the first one has already emptied the account.
  await expect(postApi('settlement-record/add', transfer)).rejects.toBeDefined();

  // Times are compared as texts, which works because they all have the same format. '2026-05-14'
  // without a time sorts before every time on that day, so it ends the range at midnight.
  const tonight = ordersOf(world).filter(
    (one) =>
      one.stadium_id === 102 && one.valid_time_start > `${day} 15:30` && one.valid_time_start < '2026-05-14',
  );
  // Needs an order that was paid online and isn't cancelled yet. The manual order made above is
  // cancelled along with it.
  const online = tonight.find(({ money, bill_status }) => money > 0 && bill_status === 1)!;
  for (const { id } of [online, created.bill]) await postApi('bill/cancel-by-manager', { bill_id: id });
  const cancelled = await consistentFigures(102);
  // The manual order added `fee` and its cancellation took it away again, so compared with `first`
  // only the online order's cost is gone.
  expect(cancelled.month.total_cost).toBe(first.month.total_cost - online.cost);
  expect(cancelled.tiles.bill.today_cancel).toBe(first.tiles.bill.today_cancel + 2);
  setClock('2026-05-14 00:00:01');
  const { data: next } = await getApi<any>('settlement-record/item-detail', venue);
  expect(next.settle_money).toBe(0);
});

/** A block booking for three Thursday mornings. */
const terms = {
  stadium_id: 101,
  customer: '晨光小学',
  mobile: '13910010001',
  grounds: '10104',
  weeks: '4',
  block_clock_start: 8,
  block_clock_start_min: 0,
  block_clock_end: 10,
  block_clock_end_min: 0,
  effect_time_start: '2026-05-14 00:00:00',
  effect_time_end: '2026-05-28 00:00:00',
  is_exclude: 0,
  card_id: 0,
  is_confirm: 1,
};

it('counts a block booking as income only after it is paid through WeChat', async () => {
  const venue = { stadium_id: 101 };
  const first = await consistentFigures(101);
  const { data: added } = await postApi<any>('stadium-block/add', terms);
  // A function and not a list, because the orders have to be read again after the payment and
  // after the edit.
  const ordersOfBlock = () => ordersOf(sandbox().world).filter(({ block_id }) => block_id === added.id);
  const cost = ordersOfBlock().reduce((sum, order) => sum + order.cost, 0);
  // The Thursdays are 14, 21 and 28 May, one order each, and the amount to pay is the sum of their
  // costs.
  expect([added.params.real_cost, ordersOfBlock().length]).toEqual([cost, 3]);
  // The three orders exist already, but they aren't income while the payment is outstanding.
  expect((await consistentFigures(101)).home.bill_total).toBe(first.home.bill_total);

  // Takes the place of WeChat's message that the payment has arrived. Without this request the
  // block booking stays unpaid.
  await fetch(added.params.sandbox.notifyUrl, { method: 'POST' });
  const paid = await consistentFigures(101);
  // The whole amount counts on the day of the booking, although the sessions are played later.
  expect(paid.home.bill_total).toBe(first.home.bill_total + cost);
  expect(ordersOfBlock().map(({ channel_name }) => channel_name)).toEqual(Array(3).fill('微信支付'));
  const { data: blocks } = await getApi<any>('stadium-block/list', venue);
  expect(blocks.data[0].block_cost).toBe(cost);

  // Moving the block booking to another hour at the same price adds no income on the day of the change, and
  // cancels no order.
  setClock('2026-05-14 07:00:00');
  const later = { block_clock_start: 9, block_clock_end: 11 };
  await postApi('stadium-block/edit', { ...terms, ...later, id: added.id });
  expect(ordersOfBlock().map(({ bill_status }) => bill_status)).toEqual([1, 1, 1]);
  // Income is counted by the day an order was made. If the edit gave the orders a new
  // `created_time`, the same money would count again on the 14th.
  expect(ordersOfBlock().map(({ created_time }) => created_time.slice(0, 10))).toEqual(Array(3).fill(day));
});

// A `card_id` of 0 means payment through WeChat.
it.each([
  ['a card', 6001],
  ['WeChat', 0],
])('keeps the prices of a block booking paid with %s when prices change later', async (_, card_id) => {
  const { world } = sandbox();
  // Looked up in both cases: when WeChat is used, the card's balance must not change either.
  const card = memberCards(world).find(({ id }) => id === 6001)!;
  const { data: added } = await postApi<any>('stadium-block/add', { ...terms, card_id });
  // Payment by card is complete as soon as the booking is added, so only WeChat needs the message.
  if (!card_id) await fetch(added.params.sandbox.notifyUrl, { method: 'POST' });
  const block = { ...terms, card_id, id: added.id };
  const ordersOfBlock = () => ordersOf(world).filter(({ block_id }) => block_id === added.id);
  const [booked, { balance }] = [ordersOfBlock(), card];
  const cost = booked.reduce((sum, order) => sum + order.cost, 0);
  for (const price of world.prices) price.price *= 2;

  // The request carries the id of the existing block booking, so its sessions are quoted at the
  // price they were booked for and not at the doubled one.
  expect((await postApi('stadium-block/test-add', block)).data).toBe(cost);
  // A new remark costs nothing, so the reply holds only the id and no `params` for a payment.
  expect((await postApi('stadium-block/edit', { ...block, remark: '自带球' })).data).toEqual({
    id: added.id,
  });
  expect([ordersOfBlock(), card.balance]).toEqual([booked, balance]);

  // Adds another Thursday at the new price, then cancels this change instead of paying.
  const longer = { ...block, card_id: 0, effect_time_end: '2026-06-04 00:00:00' };
  const { data: edited } = await postApi<any>('stadium-block/edit', longer);
  // Suppose three sessions cost 36000, so 12000 each, or 24000 after doubling. The booking paid
  // through WeChat only owes the fourth session: 24000, or 2/3 of the cost. The one paid by card
  // changes its way of paying with `card_id: 0`, so all four are charged at the new price: 96000,
  // or 8/3.
  expect(edited.params.real_cost).toBe(card_id ? (8 * cost) / 3 : (2 * cost) / 3);
  // With `cancel: 1` this drops only the change that is waiting for payment. The block booking
  // goes back to its three sessions, and the card keeps the balance it had.
  await postApi('stadium-block/del', { id: added.id, cancel: 1 });
  expect([ordersOfBlock(), card.balance]).toEqual([booked, balance]);

  // Without `cancel` the block booking itself is ended. It stays in the list with status 2 and
  // still shows what it cost.
  await postApi('stadium-block/del', { id: added.id });
  const { data: blocks } = await getApi<any>('stadium-block/list', { stadium_id: 101 });
  expect(blocks.data[0]).toMatchObject({ status: 2, block_cost: cost });
  expect(blocks.data.every(({ block_cost }: { block_cost: number }) => block_cost > 0)).toBe(true);
});

it('keeps a cancelled session cancelled when a later edit of the block booking is abandoned at the payment', async () => {
  const { data: added } = await postApi<any>('stadium-block/add', { ...terms, card_id: 6001 });
  const ordersOfBlock = () => ordersOf(sandbox().world).filter(({ block_id }) => block_id === added.id);
  // Must come before the edit, so that there is a cancelled session for the undone edit to
  // restore.
  await postApi('bill/cancel-by-manager', { bill_id: ordersOfBlock()[0]!.id });
  // `terms` has a `card_id` of 0, so this edit switches from the card to WeChat and waits for a
  // payment that never comes.
  await postApi('stadium-block/edit', { ...terms, id: added.id, effect_time_end: '2026-06-04 00:00:00' });
  await postApi('stadium-block/del', { id: added.id, cancel: 1 });
  // Three orders means that the added Thursday is gone again. The cancelled order was first in the
  // list when it was cancelled and is last now, so the check depends on the order of the list
  // after the undone edit.
  expect(ordersOfBlock().map(({ bill_status }) => bill_status)).toEqual([1, 1, 3]);
});

it('counts an activity as 微信支付 if its organiser has paid through WeChat', async () => {
  const first = await consistentFigures(101);
  const { data } = await postApi<any>('activity/add', {
    club_id: clubsOf(sandbox().world)[0]!.id,
    date: '2026-05-14',
    starttime: '2026-05-14 08:00:00',
    endtime: '2026-05-14 09:00:00',
    ground_ids: '10101',
    max_number: 4,
    success_min_number: 2,
    success_deadline: '2026-05-14 00:00:00',
    pay_rule: 3,
    activity_sub_type: 1,
  });
  // Reports the organiser's payment as arrived. The income is compared only after this, and it
  // rises by the amount that the activity asked for.
  await fetch(data.params.sandbox.notifyUrl, { method: 'POST' });
  expect((await consistentFigures(101)).home.bill_total).toBe(first.home.bill_total + data.params.real_cost);
});

it('counts orders paid from a wallet as received, and orders that a manager adds and charges to a card as 会员卡支付', async () => {
  const venue = { stadium_id: 101 };
  const first = await consistentFigures(101);
  const paid = ordersOf(sandbox().world).find(
    (one) => one.stadium_id === 101 && one.created_time > day && one.channel_code === 'wechat_app',
  )!;
  // Changes the seed order directly, from WeChat to the wallet. `received` asks for both channels,
  // so the total must stay the same. 'stadium_balance', the channel of the venue's own cards, is
  // not among them.
  paid.channel_code = 'balance';
  expect((await consistentFigures(101)).home.bill_total).toBe(first.home.bill_total);

  const slot = { start_time: '2026-05-14 08:00:00', end_time: '2026-05-14 09:00:00', ground_ids: '10101' };
  // One hour costs 6000 and card 6001 gives no discount. The order is for tomorrow but is made
  // today, so it raises today's card payments.
  const order = { mobile: '13910010001', card_id: 6001, realfee: 6000 };
  await postApi('bill/create-by-manager', { ...venue, ...slot, ...order });
  expect((await consistentFigures(101)).home.vip_bill_money).toBe(first.home.vip_bill_money + 6000);
});

it('marks orders as new until the manager has opened the order list', async () => {
  // Uses `figuresOf` because only the mark matters here, not whether the sums agree.
  const isNew = async () => (await figuresOf(102)).tiles.bill.has_new;
  const seen = [await isNew()];
  // `from_source: 'bill'` tells the server that the manager has opened the order list, which
  // clears the mark.
  await getApi('bill/list', { stadium_id: 102, from_source: 'bill' });
  seen.push(await isNew());
  // One second later than the clock, so the order is newer than the moment at which the list was
  // opened.
  ordersOf(sandbox().world).find(({ stadium_id }) => stadium_id === 102)!.created_time = `${day} 15:20:01`;
  seen.push(await isNew());
  // Venue 105 is asked for as another user, and the mark must be off there.
  signInAs(sandbox(), 5);
  const { data } = await getApi<any>('stadium-statistics/management', {
    stadium_id: 105,
    date_start: day,
    date_end: day,
    scope: 'bill',
  });
  expect([...seen, data.bill.has_new]).toEqual([true, false, true, false]);
});

it('returns financial reports with zeros if the request names no dates', async () => {
  const report = { stadium_id: 101, date_start: '', date_end: '', is_sample: 0 };
  const taxes = { stadium_id: 101, valid_time_start: '', valid_time_end: '', list_type: 'tax' };
  // The sums have to be real zeros. A missing field, null or NaN would fail here.
  expect((await getApi<any>('finance/report', report)).data).toMatchObject({
    profit_money: 0,
    earning_money: 0,
    cost_money: 0,
  });
  const { items } = (await getApi<any>('finance/list-for-earning', taxes)).data;
  expect(items.map(({ money }: { money: number }) => money)).toEqual([0, 0]);
});
