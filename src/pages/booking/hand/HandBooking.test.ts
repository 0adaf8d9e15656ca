import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { setClock } from 'kovan-util/clock';
import { delay } from 'kovan-util/tools';
import { assembleStores } from '@/app/stores';
import { routes } from '../../../../sandbox/areas';
import { memberCards } from '../../../../sandbox/data/members';
import { ordersOf } from '../../../../sandbox/data/orders';
import { settled, showScreens, signedIn, told, until, useSandbox } from '../../../../sandbox/testing';
import { HandBooking } from './HandBooking';

const sandbox = useSandbox();
assembleStores();
const { alert, cart, ground, nav, stadium, bookingDateStadium: dates } = rootStore;
const lookup = 'stadium-block/vip-card';
const create = 'bill/create-by-manager';
const refusal = '该时间段的场地已被预订，请重新选择';

const unclear = '未收到结果，可能已提交';
const newPrice = '价格已更新，请核对后再提交';

let booking: HandBooking;
const left = jest.spyOn(nav, 'goBack').mockImplementation(() => {});
const opened = jest.spyOn(nav, 'navigate').mockImplementation(() => {});

async function begin() {
  booking = new HandBooking();
  await booking.open();
}

beforeEach(async () => {
  setClock('2024-05-13 10:17:20');
  signedIn(sandbox());
  stadium.setInfo({ id: 101 });
  left.mockClear();
  opened.mockClear();
  await begin();
});
afterEach(() => booking.close());

/** Tomorrow from 19:00 to 21:00, on a ground that is free. */
async function choose() {
  const { time } = booking;
  const slot = (hourMin: string) => time.view.src_data.find((one) => one.hourMin === hourMin)!;
  await time.tapDay(dates.dates[1]!);
  await time.tapStart(slot('19:00'));
  await time.tapEnd(slot('21:00'));
  const free = ground.enableGroundList;
  booking.addGround(free[0]!);
  return free;
}

const raise = () => {
  for (const price of sandbox().world.prices) price.price *= 2;
};
const cardOf = (id: number) => memberCards(sandbox().world).find((card) => card.id === id)!;

/** As the screen with the player's cards does it. */
async function pickCard(id: number, balance = 88000) {
  await settled();
  booking.card.pick();
  const { doBack } = opened.mock.lastCall![1] as { doBack: (card?: object) => void };
  doBack(id ? { id, balance, created_time: '2024-01-02', valid_time_end: '2025-01-02' } : undefined);
  await settled();
}

test('opens for the person who is signed in, paid by other means', () => {
  expect(cart.data).toMatchObject({ mobile: '138 0000 0001', order_type: 1, pay_status: 1 });
  expect(sandbox().sent(lookup)[0]!.params).toMatchObject({ stadium_id: '101', mobile: '13800000001' });
});

test('a card pays for the grounds that are chosen', async () => {
  const [, second] = await choose();
  booking.setMobile('13910010001');
  await pickCard(6001);
  expect(booking.card.held).toEqual({ id: 6001, balance: 88000, expired: '2024.01.02-2025.01.02', count: 2 });
  expect(booking).toMatchObject({ cardAmount: cart.totalFee, received: 19600 });
  booking.addGround(second!);
  await booking.submit();
  expect(sandbox().sent(create)[0]!.params).toMatchObject({
    card_id: '6001',
    realfee: String(19600 + 14080),
  });
  expect(left).toHaveBeenCalledWith('HandBooking');
});

test("another number never finds the former player's card", async () => {
  await choose();
  booking.setMobile('13910010001');
  await pickCard(6001);
  const release = sandbox().hold(lookup);
  booking.setMobile('13910010005');
  expect(booking).toMatchObject({
    card: { held: { id: 0, count: 0 } },
    cardAmount: 0,
    received: cart.totalFee,
  });
  booking.setMobile('13910010009');
  release();
  await settled();
  expect(booking.card.held.count).toBe(0);
  sandbox().reply(lookup, { code: 500, message: '服务器繁忙' });
  booking.setMobile('13910010001');
  await settled();
  expect([booking.card.held.count, told()]).toEqual([0, undefined]);
});

test('cards that are looked up, or could not be, do not read as none', async () => {
  const { card } = booking;
  await choose();
  sandbox().reply(lookup, { code: 500, message: '服务器繁忙' });
  booking.setMobile('139');
  await settled();
  expect(card.state).toBe('known');
  booking.setMobile('13910010001');
  expect(card.state).toBe('loading');
  await settled();
  expect([card.state, told(), booking.missing]).toEqual(['failed', undefined, undefined]);
  sandbox().reply(lookup, { code: 200, data: { count: 2 } });
  await card.load();
  expect(card).toMatchObject({ state: 'known', held: { count: 2 } });
  expect(sandbox().sent(lookup).at(-1)!.params).toMatchObject({ mobile: '13910010001' });
});

test('without a card the amount that was typed stays', async () => {
  const [, second] = await choose();
  booking.typed = 150.5;
  booking.addGround(second!);
  booking.setMobile('13910010009');
  await booking.submit();
  expect(sandbox().sent(create)[0]!.params).toMatchObject({ card_id: '0', realfee: '15050' });
});

test.each([
  ['follows the fee when it is paid', 1, undefined, '33680'],
  ['is nothing when it is not', 0, undefined, '0'],
  ['stays a typed 0', 1, 0, '0'],
  ['stays a typed part of it', 1, 50, '5000'],
  ['is nothing when it is not, whatever was typed before', 0, 50, '0'],
])('the received amount %s', async (_, payStatus, typed, realfee) => {
  const [, second] = await choose();
  cart.setDataAttr('pay_status')(payStatus);
  booking.typed = typed;
  booking.addGround(second!);
  await booking.submit();
  expect(sandbox().sent(create)[0]!.params).toMatchObject({ realfee });
});

test('a start goes along to another day only if there is one', async () => {
  const { time } = booking;
  await time.tapDay(dates.dates[1]!);
  expect(time.view).toMatchObject({
    date: { date: '2024-05-14' },
    start_time: '',
    tipText: '请选择开始时间',
  });
  await time.tapStart(time.view.src_data.find(({ hourMin }) => hourMin === '19:00')!);
  await time.tapDay(dates.dates[2]!);
  expect(time.view.start_time).toBe('2024-05-15 19:00:00');
});

test('the amount of a card is not known while it is asked for anew', async () => {
  const [, second] = await choose();
  booking.setMobile('13910010001');
  await pickCard(6001);
  const release = sandbox().hold('payment/prepay');
  booking.addGround(second!);
  expect(booking.received).toBeUndefined();
  // Taken out and in again: the first question is still under way.
  cart.removeByGround(second!);
  booking.addGround(second!);
  release();
  await settled();
  expect(booking).toMatchObject({ received: 19600 + 14080, cardFailure: undefined });
});

test('names the first thing that is missing, step by step', async () => {
  const { time } = booking;
  const slot = (hourMin: string) => time.view.src_data.find((one) => one.hourMin === hourMin)!;
  const steps: [() => unknown, string | undefined][] = [
    [() => time.tapDay(dates.dates[1]!), '请选择开始时间'],
    [() => time.tapStart(slot('19:00')), '请选择结束时间'],
    [() => time.tapEnd(slot('21:00')), '请选择场地'],
    [() => booking.addGround(ground.enableGroundList[0]!), undefined],
    [() => booking.setMobile(''), '请填写手机号'],
    [() => booking.setMobile('139'), '请确认手机号'],
    [() => sandbox().reply('stadium-ground/list-for-time-block-b', { code: 200, data: {} }), '请确认手机号'],
    [() => time.tapDay(dates.dates[2]!), '请选择其他时间'],
    [() => sandbox().reply('stadium-ground/daily-free-b', new Error('offline')), '请选择其他时间'],
    [() => time.refresh(), '加载失败，请重试'],
  ];
  for (const [step, text] of steps) {
    await step();
    expect(booking.missing?.text).toBe(text);
  }
  expect(booking.fee).toBeUndefined();
});

test('after midnight the days renew, and what was chosen for tomorrow is for today', async () => {
  const [picked] = await choose();
  setClock('2024-05-14 00:00:00');
  await booking.followClock();
  expect(dates.dates[0]!.date).toBe('2024-05-14');
  expect(booking.time.view).toMatchObject({ date: { isToday: true }, start_time: '2024-05-14 19:00:00' });
  expect([cart.selected(picked!.id), booking.missing]).toEqual([true, undefined]);
});

test.each([
  ['2024-05-14 20:00:00', '2024-05-14'],
  ['2024-05-14 21:00:00', '2024-05-14'],
  ['2024-05-15 00:00:10', '2024-05-15'],
])('at %s a choice whose first hour is over is dropped, not sent', async (time, date) => {
  await choose();
  setClock(time);
  await booking.submit();
  await until(() => !booking.time.view.isWaiting);
  expect([told(), sandbox().sent(create), cart.selectedList]).toEqual(['所选时间已过，请重新选择', [], []]);
  expect(booking.time.view).toMatchObject({ date: { date, isToday: true }, start_time: '', end_time: '' });
  expect(booking.time.engine.date).toBe(date);
});

test('a booking is sent for as long as its first hour runs', async () => {
  const { time } = booking;
  await time.tapStart(time.view.src_data.find(({ hourMin }) => hourMin === '10:00')!);
  await time.tapEnd(time.view.src_data.find(({ hourMin }) => hourMin === '12:00')!);
  booking.addGround(ground.enableGroundList[0]!);
  setClock('2024-05-13 10:59:50');
  await booking.submit();
  expect(sandbox().sent(create)).toMatchObject([{ params: { start_time: '2024-05-13 10:17:20' } }]);
});

test('an hour that ends while something else is still asked is not sent either', async () => {
  await choose();
  booking.setMobile('13910010001');
  await pickCard(6001);
  const release = sandbox().hold('payment/prepay');
  const submitting = booking.submit();
  await until(() => sandbox().sent('payment/prepay').length > 1);
  setClock('2024-05-14 20:00:00');
  release();
  await submitting;
  expect([told(), sandbox().sent(create), booking.isSaving]).toEqual(['所选时间已过，请重新选择', [], false]);
  await booking.followClock();
  expect([cart.selectedList, cart.data.mobile, booking.card.held.id]).toEqual([[], '139 1001 0001', 6001]);
});

test('a card pays at once, and goes where nothing is received yet', async () => {
  await choose();
  booking.setMobile('13910010001');
  cart.setDataAttr('pay_status')(0);
  await pickCard(6001);
  expect([cart.data.pay_status, booking.received]).toEqual([1, booking.fee]);
  await pickCard(0);
  expect([cart.data.pay_status, booking.received]).toEqual([0, 0]);
  await pickCard(6001);
  cart.setDataAttr('pay_status')(0);
  expect(booking).toMatchObject({ card: { held: { id: 0, count: 2 } }, received: 0 });
  await booking.submit();
  expect(sandbox().sent(create)[0]!.params).toMatchObject({ card_id: '0', realfee: '0', is_pay: '0' });
});

test('whoever goes back from 未收款 finds the card that was to pay, but for another player or an amount', async () => {
  const payLater = async (change = () => {}) => {
    booking.setMobile('13910010001');
    await pickCard(6001);
    cart.setDataAttr('pay_status')(0);
    change();
    cart.setDataAttr('pay_status')(1);
    await settled();
    return booking.card.held.id;
  };
  await choose();
  expect(await payLater(() => booking.setMobile('13910010005'))).toBe(0);
  expect(await payLater(() => booking.receive(50))).toBe(0);
  expect(await payLater()).toBe(6001);
  await booking.submit();
  expect(sandbox().sent(create)[0]!.params).toMatchObject({ card_id: '6001', is_pay: '1' });
});

test('a card that has too little does not come back with 已收款: the player has paid otherwise', async () => {
  await choose();
  booking.setMobile('13910010001');
  await pickCard(6002);
  expect(booking.missing?.text).toBe('会员卡余额不足');
  for (const status of [0, 1]) {
    cart.setDataAttr('pay_status')(status);
    await settled();
  }
  await booking.submit();
  expect(sandbox().sent(create)).toMatchObject([{ params: { card_id: '0', realfee: '19600', is_pay: '1' } }]);
});

test('no card that the servers name pays where nothing is received yet', async () => {
  await choose();
  cart.setDataAttr('pay_status')(0);
  sandbox().reply(lookup, { code: 200, data: { id: 6001, balance: 88000, expired: '', count: 2 } });
  booking.setMobile('13910010001');
  await settled();
  expect([cart.data.pay_status, booking.card.held]).toMatchObject([0, { id: 0, count: 2 }]);
});

test.each([
  ['after the amount was typed', true],
  ['while the amount is being typed', false],
])('a card that is found only %s pays nothing besides', async (_, isTyped) => {
  await choose();
  sandbox().reply(lookup, { code: 200, data: { id: 6001, balance: 88000, expired: '', count: 2 } });
  const release = sandbox().hold(lookup);
  booking.setMobile('13910010001');
  if (isTyped) booking.receive(50);
  release();
  await settled();
  if (!isTyped) booking.receive(50);
  expect([booking.received, booking.card.held]).toMatchObject([5000, { id: 0, count: 2 }]);
  await booking.submit();
  expect(sandbox().sent(create)[0]!.params).toMatchObject({ card_id: '0', realfee: '5000', is_pay: '1' });
});

test('whoever types an amount has received it', async () => {
  await choose();
  cart.setDataAttr('pay_status')(0);
  booking.receive(0);
  expect([booking.typed, cart.data.pay_status]).toEqual([undefined, 0]);
  booking.receive(50);
  expect([booking.received, cart.data.pay_status]).toEqual([5000, 1]);
});

test('two taps place one order and leave once', async () => {
  await choose();
  await Promise.all([booking.submit(), booking.submit()]);
  expect([sandbox().sent(create).length, left.mock.calls.length]).toEqual([1, 1]);
});

test('after a refusal the choice stays, and what is free is looked up again', async () => {
  const [picked] = await choose();
  sandbox().reply(create, { code: 500, message: refusal });
  sandbox().reply('stadium-ground/list-for-time-block-b', { code: 200, data: {} });
  await booking.submit();
  await until(() => !booking.time.engine.canBeOrdered(picked!.id));
  expect([told(), left.mock.calls.length]).toEqual([refusal, 0]);
  expect(cart.selected(picked!.id)).toBe(true);
  expect(dates).toMatchObject({ start_time: '2024-05-14 19:00:00', end_time: '2024-05-14 21:00:00' });
});

test('after a price was lowered the next try goes out for the new one', async () => {
  await choose();
  const old = booking.fee!;
  for (const price of sandbox().world.prices) price.price /= 2;
  await booking.submit();
  expect(told()).toBe('实收金额错误');
  await until(() => booking.fee === old / 2);
  await booking.submit();
  expect([told(), sandbox().sent(create)[1]?.params.realfee]).toEqual(['下单成功~', String(old / 2)]);
});

test('an order whose answer was lost is placed once', async () => {
  const bills = () =>
    ordersOf(sandbox().world).filter(({ user_mobile }) => user_mobile === '13910010009').length;
  const before = bills();
  await choose();
  booking.setMobile('13910010009');
  sandbox().lose(create);
  await booking.submit();
  expect([told(), left.mock.calls.length, bills()]).toEqual(['下单成功~', 1, before + 1]);
});

test.each([
  ['an expired order for the same court', 2, []],
  ['an order for that court and another one', 1, ['VIP']],
])('%s at the same time is not taken for one that never arrived', async (_, bill_status, others) => {
  await choose();
  const mobile = '13910010001';
  booking.setMobile(mobile);
  const earlier = ordersOf(sandbox().world).find(({ user_mobile }) => user_mobile === mobile)!;
  Object.assign(earlier, {
    bill_status,
    valid_time_start: dates.start_time,
    valid_time_end: dates.end_time,
    ground_names: [cart.selectedGroundNames, ...others],
  });
  sandbox().reply(create, new TypeError('offline'));
  await booking.submit();
  expect([told(), left.mock.calls.length]).toEqual([unclear, 0]);
});

test('where a server in trouble may have the order, its ground does not look taken', async () => {
  await choose();
  sandbox().reply(create, { code: 502 });
  sandbox().reply('bill/list', new TypeError('offline'));
  sandbox().reply('stadium-ground/list-for-time-block-b', { code: 200, data: {} });
  await booking.submit();
  await settled();
  expect([told(), booking.missing]).toEqual([unclear, undefined]);
});

test('while the line is down the choice stays, and the next try finds the order', async () => {
  await choose();
  sandbox().lose(create);
  sandbox().reply('bill/list', new TypeError('offline'));
  await booking.submit();
  expect([told(), left.mock.calls.length]).toEqual([unclear, 0]);
  const again = booking.submit();
  await until(() => alert.config.state);
  alert.tapCancel();
  await again;
  await settled();
  expect(booking.missing).toBeUndefined();
  // The price preview comes after the tap.
  await until(() => cart.data.preview_fee);
  sandbox().reply('bill/list');
  await booking.submit();
  expect([told(), left.mock.calls.length, sandbox().sent(create).length]).toEqual(['下单成功~', 1, 1]);
});

test('a ground that somebody else got is named, and nothing is sent until it is taken out', async () => {
  const [first, second] = await choose();
  booking.addGround(second!);
  const offers = 'stadium-ground/list-for-time-block-b';
  const { [first!.id]: free } = booking.time.view.can_booking_grounds;
  sandbox().reply(offers, new Error('offline'));
  await booking.time.recheck();
  expect(booking.missing).toBeUndefined();
  sandbox().reply(offers, { code: 200, data: { [first!.id]: free } });
  await booking.time.recheck();
  expect(booking.missing).toEqual({ place: 'ground', text: `${second!.name}已被订，请移除` });
  await booking.submit();
  expect(sandbox().sent(create)).toEqual([]);
  cart.removeByGround(second!);
  expect(booking.missing).toBeUndefined();
});

test('an amount above the fee is named before the order is tried', async () => {
  await choose();
  booking.typed = 196.01;
  expect(booking.missing).toEqual({ place: 'amount', text: '实收金额不能大于场地费用' });
  booking.typed = 196;
  expect(booking.missing).toBeUndefined();
});

test('a card that has too little places no order, until it has more', async () => {
  await choose();
  booking.setMobile('13910010001');
  await pickCard(6002);
  expect(booking.missing).toEqual({ place: 'card', text: '会员卡余额不足' });
  await booking.submit();
  expect([told(), sandbox().sent(create).length]).toEqual(['会员卡余额不足', 0]);
  expect(booking).toMatchObject({
    received: undefined,
    cardFailure: { message: '会员卡余额不足' },
    isSaving: false,
  });

  cardOf(6002).balance = 90000;
  await pickCard(6002, 90000);
  expect(booking).toMatchObject({ received: booking.fee, missing: undefined });
});

test('what was refused for a card is asked again when it is chosen anew', async () => {
  await choose();
  booking.setMobile('13910010001');
  sandbox().reply('payment/prepay', { code: 400, message: '该时段不可用卡' });
  await pickCard(6001);
  expect(booking.missing).toEqual({ place: 'card', text: '该时段不可用卡' });
  sandbox().reply('payment/prepay');
  await pickCard(6001);
  expect(booking).toMatchObject({ received: booking.fee, missing: undefined });
});

test.each([
  ['before', true],
  ['after', false],
])('a price that was raised %s a card was chosen shows before the card pays it', async (_, isBefore) => {
  await choose();
  const old = booking.fee!;
  booking.setMobile('13910010001');
  if (isBefore) raise();
  await pickCard(6001);
  if (!isBefore) {
    raise();
    await booking.submit();
  }
  await until(() => booking.received === 2 * old);
  expect([booking.fee, booking.missing, told()]).toEqual([2 * old, undefined, newPrice]);
  expect(sandbox().sent(create)).toEqual([]);
  await booking.submit();
  expect(sandbox().sent(create)[0]!.params).toMatchObject({ card_id: '6001', realfee: String(2 * old) });
});

test('a card that booked for free pays nothing after a colleague has ended that', async () => {
  await choose();
  booking.setMobile('13910010001');
  cardOf(6001).discount_rate = 0;
  await pickCard(6001);
  await until(() => booking.received === 0);
  cardOf(6001).discount_rate = 100;
  await booking.submit();
  expect([told(), cardOf(6001).balance]).toEqual([newPrice, 88000]);
});

test('an order without an answer is known again though its card could not pay twice', async () => {
  await choose();
  booking.setMobile('13910010001');
  const card = cardOf(6001);
  card.balance = 25000;
  await pickCard(6001, card.balance);
  sandbox().lose(create);
  sandbox().reply('bill/list', new TypeError('offline'));
  await booking.submit();
  expect([told(), card.balance]).toEqual([unclear, 5400]);
  // Until somebody can look for it nothing more is paid, and its own ground doesn't look taken.
  sandbox().reply('bill/list', { code: 500, message: '服务器繁忙' });
  await booking.submit();
  await settled();
  sandbox().reply('bill/list');
  await booking.submit();
  expect([told(), left.mock.calls.length, sandbox().sent(create).length]).toEqual(['下单成功~', 1, 1]);
});

describe('after an order without an answer, for which nobody could look,', () => {
  let confirm: jest.SpyInstance;
  beforeEach(() => {
    confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  });
  afterEach(() => confirm.mockRestore());

  async function lose(mobile: string, card?: number) {
    await choose();
    booking.setMobile(mobile);
    if (card) await pickCard(card);
    sandbox().lose(create);
    sandbox().reply('bill/list', new TypeError('offline'));
    await booking.submit();
    expect(told()).toBe(unclear);
    sandbox().reply('bill/list');
  }

  test('a second one is known again as well', async () => {
    await lose('13910010009');
    booking.close();
    await begin();
    await lose('13910010005');
    await booking.submit();
    expect([told(), sandbox().sent(create).length]).toEqual(['下单成功~', 2]);
  });

  test('one that stands at another amount is not told as done', async () => {
    await choose();
    booking.setMobile('13910010009');
    booking.receive(100);
    sandbox().reply(create, new TypeError('offline'));
    await booking.submit();
    sandbox().reply(create);
    sandbox().lose(create);
    sandbox().reply('bill/list', new TypeError('offline'));
    booking.receive(150);
    await booking.submit();
    sandbox().reply('bill/list');
    booking.receive(100);
    await booking.submit();
    await settled();
    expect([told() === '下单成功~', left.mock.calls.length]).toEqual([false, 0]);
  });

  test('the card of the next player pays only what shows', async () => {
    await lose('13910010009');
    booking.close();
    await begin();
    await choose();
    booking.setMobile('13910010001');
    await pickCard(6001);
    raise();
    await booking.submit();
    expect([told(), cardOf(6001).balance]).toEqual([newPrice, 88000]);
  });

  test('who leaves while it is looked for places nothing of the next booking', async () => {
    await lose('13910010001', 6001);
    const release = sandbox().hold('bill/list');
    const again = booking.submit();
    await settled();
    booking.close();
    await begin();
    const [, second] = await choose();
    booking.addGround(second!);
    release();
    await again;
    expect(sandbox().sent(create)).toHaveLength(1);
  });
});

test('an order that never arrived goes out again only at the price that shows', async () => {
  await choose();
  booking.setMobile('13910010001');
  await pickCard(6001);
  for (const path of [create, 'bill/list']) sandbox().reply(path, new TypeError('offline'));
  await booking.submit();
  expect(told()).toBe(unclear);
  for (const path of [create, 'bill/list']) sandbox().reply(path);
  raise();
  await booking.submit();
  expect([told(), cardOf(6001).balance]).toEqual([newPrice, 88000]);
});

test('a court that is offered without a price is booked for nothing', async () => {
  const offers = 'stadium-ground/list-for-time-block-b';
  sandbox().reply(offers, (call) => {
    const courts = routes[`GET ${offers}`]!(call) as Record<string, object>;
    return Object.fromEntries(
      Object.entries(courts).map(([id, court]) => [id, { ...court, real_fee: null }]),
    );
  });
  await choose();
  await booking.submit();
  expect([told(), sandbox().sent(create)[0]!.params.realfee]).toEqual(['下单成功~', '0']);
});

test('a booking that was left changes nothing of the next one', async () => {
  const days = 'stadium-ground/daily-free-b';
  const release = sandbox().hold(days);
  booking.time.tapDay(dates.dates[1]!);
  booking.close();
  release();
  await settled();
  expect([dates.date.date, dates.hour, dates.start_time]).toEqual(['2024-05-13', 10, '']);
});

test('the home screen stays on its day, in the evening too', async () => {
  setClock('2024-05-13 18:20:00');
  await choose();
  booking.close();
  expect(dates).toMatchObject({ date: { date: '2024-05-13' }, hour: 18, start_time: '', duration: 0 });
});

test("another venue begins with today, though a booking was left open at this one's next day", async () => {
  booking.close();
  dates.setDate(dates.dates[3]!);
  await begin();
  await choose();
  stadium.setInfo({ id: 102 });
  booking.close();
  expect(dates).toMatchObject({ date: { date: '2024-05-13' }, start_time: '', duration: 0 });
});

test('whoever taps a message while the card is asked for its price places the order once he is back', async () => {
  await choose();
  booking.setMobile('13910010001');
  await pickCard(6001);
  const done = () => [sandbox().sent(create).length, left.mock.calls.length];
  const release = sandbox().hold('payment/prepay');
  const placed = booking.submit();
  showScreens('HandBooking', 'BillDetail');
  release();
  await placed;
  expect(done()).toEqual([0, 0]);
  showScreens('HandBooking');
  await booking.submit();
  expect(done()).toEqual([1, 1]);
});

/** The next booking begins while the one before is still being saved. Answers what ends that. */
async function beginNext() {
  await choose();
  const release = sandbox().hold(create);
  const former = booking.submit();
  await until(() => cart.loading('pay'));
  booking.close();
  await begin();
  return (next?: Promise<unknown>) => {
    release();
    return Promise.all([former, next]);
  };
}

/** Its order stands in the form, too, with another ground. */
async function chooseNext() {
  const finish = await beginNext();
  const [first, second] = await choose();
  cart.removeByGround(first!);
  booking.addGround(second!);
  return finish;
}

test("the next player's order goes out as soon as the one before is saved", async () => {
  const finish = await chooseNext();
  const next = booking.submit();
  await settled();
  expect(booking.isSaving).toBe(true);
  expect(toasts.loading).toMatchObject({ text: '上一单正在保存中', isBlocking: 'change' });
  await finish(next);
  expect([sandbox().sent(create).length, left.mock.calls.length]).toEqual([2, 1]);
});

test('an order that was given up while it waited keeps the next one from nothing', async () => {
  const finish = await chooseNext();
  showScreens('HomeTab', 'given up');
  const givenUp = booking.submit();
  booking.close();
  showScreens('HomeTab', 'next');
  await begin();
  cart.removeByGround((await choose())[0]!);
  booking.addGround(ground.enableGroundList[1]!);
  const next = booking.submit();
  await finish(Promise.all([givenUp, next]));
  expect([sandbox().sent(create).length, left.mock.calls.length]).toEqual([2, 1]);
});

test('what the servers say of a refused order is not covered by the success of the next one', async () => {
  sandbox().reply(create, { code: 400, message: refusal });
  const finish = await chooseNext();
  await finish(booking.submit());
  expect([sandbox().sent(create).length, told(), left.mock.calls.length]).toEqual([1, refusal, 0]);
  sandbox().reply(create);
  await booking.submit();
  expect([sandbox().sent(create).length, left.mock.calls.length]).toEqual([2, 1]);
});

test('an order that is being changed when its turn comes stays in the form', async () => {
  const finish = await chooseNext();
  const next = booking.submit();
  await settled();
  booking.setMobile('1391');
  await finish(next);
  expect([sandbox().sent(create).length, booking.isSaving]).toEqual([1, false]);
});

test('a card that is named while the order waits its turn pays nothing unseen', async () => {
  const finish = await chooseNext();
  const name = sandbox().hold(lookup);
  sandbox().reply(lookup, { code: 200, data: { id: 6001, balance: 88000, count: 2 } });
  booking.setMobile('13910010001');
  const next = booking.submit();
  await settled();
  name();
  await settled();
  await finish(next);
  expect([sandbox().sent(create).length, told()]).toEqual([1, newPrice]);
});

test('an order that is placed after its screen was left leaves the next booking alone', async () => {
  const finish = await beginNext();
  const [picked] = await choose();
  await finish();
  expect([told(), left.mock.calls.length]).toEqual(['下单成功~', 0]);
  await delay(1100);
  expect(cart.selected(picked!.id)).toBe(true);
  await booking.submit();
  expect(sandbox().sent(create).length).toBe(2);
});
