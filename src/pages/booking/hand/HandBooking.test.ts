import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { setClock } from 'kovan-util/clock';
import { delay } from 'kovan-util/tools';
import { assembleStores } from '@/app/stores';
import { routes } from '../../../../sandbox/areas';
import { memberCards } from '../../../../sandbox/data/members';
import { ordersOf } from '../../../../sandbox/data/orders';
import {
  currentToast,
  settled,
  showScreens,
  signInAs,
  useSandbox,
  waitUntil,
} from '../../../../sandbox/testing';
import { HandBooking } from './HandBooking';

const sandbox = useSandbox();
assembleStores();
const { alert, cart, ground, nav, stadium, bookingDateStadium: dates } = rootStore;
const lookup = 'stadium-block/vip-card';
const create = 'bill/create-by-manager';
const courtTakenText = '该时间段的场地已被预订，请重新选择';

const unclearText = '未收到结果，可能已提交';
const priceChangedText = '价格已更新，请核对后再提交';

let booking: HandBooking;
const left = jest.spyOn(nav, 'goBack').mockImplementation(() => {});
const navigateMock = jest.spyOn(nav, 'navigate').mockImplementation(() => {});

async function openBooking() {
  booking = new HandBooking();
  await booking.open();
}

beforeEach(async () => {
  setClock('2024-05-13 10:17:20');
  signInAs(sandbox());
  stadium.setInfo({ id: 101 });
  left.mockClear();
  navigateMock.mockClear();
  await openBooking();
});
afterEach(() => booking.close());

/** Chooses tomorrow from 19:00 to 21:00 and the first free court. Returns all free courts. */
async function chooseCourt() {
  const { time } = booking;
  const slot = (hourMin: string) => time.view.src_data.find((one) => one.hourMin === hourMin)!;
  await time.tapDay(dates.dates[1]!);
  await time.tapStart(slot('19:00'));
  await time.tapEnd(slot('21:00'));
  const freeCourts = ground.enableGroundList;
  booking.addGround(freeCourts[0]!);
  return freeCourts;
}

const raisePrices = () => {
  for (const price of sandbox().world.prices) price.price *= 2;
};
const cardOf = (id: number) => memberCards(sandbox().world).find((card) => card.id === id)!;

/** Chooses a card the way the screen with the player's cards does. An `id` of 0 chooses none. */
async function pickCard(id: number, balance = 88000) {
  await settled();
  booking.card.pick();
  const { doBack } = navigateMock.mock.lastCall![1] as { doBack: (card?: object) => void };
  doBack(id ? { id, balance, created_time: '2024-01-02', valid_time_end: '2025-01-02' } : undefined);
  await settled();
}

test('starts with the phone number of the signed-in manager, and as paid', () => {
  expect(cart.data).toMatchObject({ mobile: '138 0000 0001', order_type: 1, pay_status: 1 });
  expect(sandbox().sent(lookup)[0]!.params).toMatchObject({ stadium_id: '101', mobile: '13800000001' });
});

test('a membership card pays for all chosen courts', async () => {
  const [, second] = await chooseCourt();
  booking.setMobile('13910010001');
  await pickCard(6001);
  expect(booking.card.chosen).toEqual({
    id: 6001,
    balance: 88000,
    expired: '2024.01.02-2025.01.02',
    count: 2,
  });
  expect(booking).toMatchObject({ cardAmount: cart.totalFee, receivedAmount: 19600 });
  booking.addGround(second!);
  await booking.submit();
  expect(sandbox().sent(create)[0]!.params).toMatchObject({
    card_id: '6001',
    realfee: String(19600 + 14080),
  });
  expect(left).toHaveBeenCalledWith('HandBooking');
});

test('after a change of the phone number, no card of the previous player is kept or shown', async () => {
  await chooseCourt();
  booking.setMobile('13910010001');
  await pickCard(6001);
  const release = sandbox().holdReplies(lookup);
  booking.setMobile('13910010005');
  expect(booking).toMatchObject({
    card: { chosen: { id: 0, count: 0 } },
    cardAmount: 0,
    receivedAmount: cart.totalFee,
  });
  booking.setMobile('13910010009');
  release();
  await settled();
  expect(booking.card.chosen.count).toBe(0);
  sandbox().reply(lookup, { code: 500, message: '服务器繁忙' });
  booking.setMobile('13910010001');
  await settled();
  expect([booking.card.chosen.count, currentToast()]).toEqual([0, undefined]);
});

test('distinguishes a player without cards from cards that are loading or failed to load', async () => {
  const { card } = booking;
  await chooseCourt();
  sandbox().reply(lookup, { code: 500, message: '服务器繁忙' });
  booking.setMobile('139');
  await settled();
  expect(card.state).toBe('known');
  booking.setMobile('13910010001');
  expect(card.state).toBe('loading');
  await settled();
  expect([card.state, currentToast(), booking.missing]).toEqual(['failed', undefined, undefined]);
  sandbox().reply(lookup, { code: 200, data: { count: 2 } });
  await card.load();
  expect(card).toMatchObject({ state: 'known', chosen: { count: 2 } });
  expect(sandbox().sent(lookup).at(-1)!.params).toMatchObject({ mobile: '13910010001' });
});

test('keeps the typed amount when courts are added and no card pays', async () => {
  const [, second] = await chooseCourt();
  booking.typedAmount = 150.5;
  booking.addGround(second!);
  booking.setMobile('13910010009');
  await booking.submit();
  expect(sandbox().sent(create)[0]!.params).toMatchObject({ card_id: '0', realfee: '15050' });
});

test.each([
  ['equals the fee if the booking is paid', 1, undefined, '33680'],
  ['is 0 if the booking is unpaid', 0, undefined, '0'],
  ['stays 0 if that was typed', 1, 0, '0'],
  ['stays a typed amount below the fee', 1, 50, '5000'],
  ['is 0 if the booking is unpaid, whatever was typed before', 0, 50, '0'],
])('the received amount %s', async (_, payStatus, typed, realfee) => {
  const [, second] = await chooseCourt();
  cart.setDataAttr('pay_status')(payStatus);
  booking.typedAmount = typed;
  booking.addGround(second!);
  await booking.submit();
  expect(sandbox().sent(create)[0]!.params).toMatchObject({ realfee });
});

test('choosing another day keeps the start time, if there is one', async () => {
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

test('the amount that a card pays is unknown while it is being reloaded', async () => {
  const [, second] = await chooseCourt();
  booking.setMobile('13910010001');
  await pickCard(6001);
  const release = sandbox().holdReplies('payment/prepay');
  booking.addGround(second!);
  expect(booking.receivedAmount).toBeUndefined();
  // Remove the court and add it again while the first price request is still pending.
  cart.removeByGround(second!);
  booking.addGround(second!);
  release();
  await settled();
  expect(booking).toMatchObject({ receivedAmount: 19600 + 14080, cardFailure: undefined });
});

test('reports the first missing field at each step', async () => {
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

test('after midnight the days are updated, and a booking for tomorrow becomes one for today', async () => {
  const [picked] = await chooseCourt();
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
])('at %s a booking whose first hour is over is cleared, not sent', async (time, date) => {
  await chooseCourt();
  setClock(time);
  await booking.submit();
  await waitUntil(() => !booking.time.view.isWaiting);
  expect([currentToast(), sandbox().sent(create), cart.selectedList]).toEqual([
    '所选时间已过，请重新选择',
    [],
    [],
  ]);
  expect(booking.time.view).toMatchObject({ date: { date, isToday: true }, start_time: '', end_time: '' });
  expect(booking.time.engine.date).toBe(date);
});

test('a booking can be sent until its first hour is over', async () => {
  const { time } = booking;
  await time.tapStart(time.view.src_data.find(({ hourMin }) => hourMin === '10:00')!);
  await time.tapEnd(time.view.src_data.find(({ hourMin }) => hourMin === '12:00')!);
  booking.addGround(ground.enableGroundList[0]!);
  setClock('2024-05-13 10:59:50');
  await booking.submit();
  expect(sandbox().sent(create)).toMatchObject([{ params: { start_time: '2024-05-13 10:17:20' } }]);
});

test('a booking is not sent if its first hour ends while the price for the card is loading', async () => {
  await chooseCourt();
  booking.setMobile('13910010001');
  await pickCard(6001);
  const release = sandbox().holdReplies('payment/prepay');
  const submitting = booking.submit();
  await waitUntil(() => sandbox().sent('payment/prepay').length > 1);
  setClock('2024-05-14 20:00:00');
  release();
  await submitting;
  expect([currentToast(), sandbox().sent(create), booking.isSaving]).toEqual([
    '所选时间已过，请重新选择',
    [],
    false,
  ]);
  await booking.followClock();
  expect([cart.selectedList, cart.data.mobile, booking.card.chosen.id]).toEqual([[], '139 1001 0001', 6001]);
});

test('choosing a card marks the booking as paid, and marking it as unpaid removes the card', async () => {
  await chooseCourt();
  booking.setMobile('13910010001');
  cart.setDataAttr('pay_status')(0);
  await pickCard(6001);
  expect([cart.data.pay_status, booking.receivedAmount]).toEqual([1, booking.fee]);
  await pickCard(0);
  expect([cart.data.pay_status, booking.receivedAmount]).toEqual([0, 0]);
  await pickCard(6001);
  cart.setDataAttr('pay_status')(0);
  expect(booking).toMatchObject({ card: { chosen: { id: 0, count: 2 } }, receivedAmount: 0 });
  await booking.submit();
  expect(sandbox().sent(create)[0]!.params).toMatchObject({ card_id: '0', realfee: '0', is_pay: '0' });
});

test('switching back from 未收款 restores the card, unless another player or amount was entered', async () => {
  const payLater = async (change = () => {}) => {
    booking.setMobile('13910010001');
    await pickCard(6001);
    cart.setDataAttr('pay_status')(0);
    change();
    cart.setDataAttr('pay_status')(1);
    await settled();
    return booking.card.chosen.id;
  };
  await chooseCourt();
  expect(await payLater(() => booking.setMobile('13910010005'))).toBe(0);
  expect(await payLater(() => booking.setReceived(50))).toBe(0);
  expect(await payLater()).toBe(6001);
  await booking.submit();
  expect(sandbox().sent(create)[0]!.params).toMatchObject({ card_id: '6001', is_pay: '1' });
});

test('switching to 已收款 restores no card with too low a balance: the player paid another way', async () => {
  await chooseCourt();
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

test('a card found by the lookup is not chosen while the booking is marked as unpaid', async () => {
  await chooseCourt();
  cart.setDataAttr('pay_status')(0);
  sandbox().reply(lookup, { code: 200, data: { id: 6001, balance: 88000, expired: '', count: 2 } });
  booking.setMobile('13910010001');
  await settled();
  expect([cart.data.pay_status, booking.card.chosen]).toMatchObject([0, { id: 0, count: 2 }]);
});

test.each([
  ['after the amount was typed', true],
  ['while the amount is being typed', false],
])('a card found only %s is not charged', async (_, isTyped) => {
  await chooseCourt();
  sandbox().reply(lookup, { code: 200, data: { id: 6001, balance: 88000, expired: '', count: 2 } });
  const release = sandbox().holdReplies(lookup);
  booking.setMobile('13910010001');
  if (isTyped) booking.setReceived(50);
  release();
  await settled();
  if (!isTyped) booking.setReceived(50);
  expect([booking.receivedAmount, booking.card.chosen]).toMatchObject([5000, { id: 0, count: 2 }]);
  await booking.submit();
  expect(sandbox().sent(create)[0]!.params).toMatchObject({ card_id: '0', realfee: '5000', is_pay: '1' });
});

test('typing an amount above 0 marks the booking as paid', async () => {
  await chooseCourt();
  cart.setDataAttr('pay_status')(0);
  booking.setReceived(0);
  expect([booking.typedAmount, cart.data.pay_status]).toEqual([undefined, 0]);
  booking.setReceived(50);
  expect([booking.receivedAmount, cart.data.pay_status]).toEqual([5000, 1]);
});

test('a double tap places one order and closes the screen once', async () => {
  await chooseCourt();
  await Promise.all([booking.submit(), booking.submit()]);
  expect([sandbox().sent(create).length, left.mock.calls.length]).toEqual([1, 1]);
});

test('a refused order keeps the chosen courts, and reloads which ones are free', async () => {
  const [picked] = await chooseCourt();
  sandbox().reply(create, { code: 500, message: courtTakenText });
  sandbox().reply('stadium-ground/list-for-time-block-b', { code: 200, data: {} });
  await booking.submit();
  await waitUntil(() => !booking.time.engine.canBeOrdered(picked!.id));
  expect([currentToast(), left.mock.calls.length]).toEqual([courtTakenText, 0]);
  expect(cart.selected(picked!.id)).toBe(true);
  expect(dates).toMatchObject({ start_time: '2024-05-14 19:00:00', end_time: '2024-05-14 21:00:00' });
});

test('after a price cut the next try uses the new price', async () => {
  await chooseCourt();
  const old = booking.fee!;
  for (const price of sandbox().world.prices) price.price /= 2;
  await booking.submit();
  expect(currentToast()).toBe('实收金额错误');
  await waitUntil(() => booking.fee === old / 2);
  await booking.submit();
  expect([currentToast(), sandbox().sent(create)[1]?.params.realfee]).toEqual(['下单成功~', String(old / 2)]);
});

test('an order whose response is lost is placed only once', async () => {
  const bills = () =>
    ordersOf(sandbox().world).filter(({ user_mobile }) => user_mobile === '13910010009').length;
  const before = bills();
  await chooseCourt();
  booking.setMobile('13910010009');
  sandbox().loseReply(create);
  await booking.submit();
  expect([currentToast(), left.mock.calls.length, bills()]).toEqual(['下单成功~', 1, before + 1]);
});

test.each([
  ['an expired order for the same court', 2, []],
  ['an order for the same court and another one', 1, ['VIP']],
])('if an order never arrives, %s at the same time is not taken for it', async (_, bill_status, others) => {
  await chooseCourt();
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
  expect([currentToast(), left.mock.calls.length]).toEqual([unclearText, 0]);
});

test('after a server error, the court is not reported as taken, because the order may exist', async () => {
  await chooseCourt();
  sandbox().reply(create, { code: 502 });
  sandbox().reply('bill/list', new TypeError('offline'));
  sandbox().reply('stadium-ground/list-for-time-block-b', { code: 200, data: {} });
  await booking.submit();
  await settled();
  expect([currentToast(), booking.missing]).toEqual([unclearText, undefined]);
});

test('keeps the booking while offline, and finds the placed order on the next try', async () => {
  await chooseCourt();
  sandbox().loseReply(create);
  sandbox().reply('bill/list', new TypeError('offline'));
  await booking.submit();
  expect([currentToast(), left.mock.calls.length]).toEqual([unclearText, 0]);
  const again = booking.submit();
  await waitUntil(() => alert.config.state);
  alert.tapCancel();
  await again;
  await settled();
  expect(booking.missing).toBeUndefined();
  // Wait for the price preview, which is requested a moment after the courts were chosen.
  await waitUntil(() => cart.data.preview_fee);
  sandbox().reply('bill/list');
  await booking.submit();
  expect([currentToast(), left.mock.calls.length, sandbox().sent(create).length]).toEqual([
    '下单成功~',
    1,
    1,
  ]);
});

test('names a court that someone else has booked, and sends nothing until it is removed', async () => {
  const [first, second] = await chooseCourt();
  booking.addGround(second!);
  const offers = 'stadium-ground/list-for-time-block-b';
  const { [first!.id]: free } = booking.time.view.can_booking_grounds;
  sandbox().reply(offers, new Error('offline'));
  await booking.time.recheckAvailability();
  expect(booking.missing).toBeUndefined();
  sandbox().reply(offers, { code: 200, data: { [first!.id]: free } });
  await booking.time.recheckAvailability();
  expect(booking.missing).toEqual({ place: 'ground', text: `${second!.name}已被订，请移除` });
  await booking.submit();
  expect(sandbox().sent(create)).toEqual([]);
  cart.removeByGround(second!);
  expect(booking.missing).toBeUndefined();
});

test('reports an amount above the fee before the order is sent', async () => {
  await chooseCourt();
  booking.typedAmount = 196.01;
  expect(booking.missing).toEqual({ place: 'amount', text: '实收金额不能大于场地费用' });
  booking.typedAmount = 196;
  expect(booking.missing).toBeUndefined();
});

test('a card with too low a balance places no order until it has been topped up', async () => {
  await chooseCourt();
  booking.setMobile('13910010001');
  await pickCard(6002);
  expect(booking.missing).toEqual({ place: 'card', text: '会员卡余额不足' });
  await booking.submit();
  expect([currentToast(), sandbox().sent(create).length]).toEqual(['会员卡余额不足', 0]);
  expect(booking).toMatchObject({
    receivedAmount: undefined,
    cardFailure: { message: '会员卡余额不足' },
    isSaving: false,
  });

  cardOf(6002).balance = 90000;
  await pickCard(6002, 90000);
  expect(booking).toMatchObject({ receivedAmount: booking.fee, missing: undefined });
});

test('choosing a refused card again requests its price again', async () => {
  await chooseCourt();
  booking.setMobile('13910010001');
  sandbox().reply('payment/prepay', { code: 400, message: '该时段不可用卡' });
  await pickCard(6001);
  expect(booking.missing).toEqual({ place: 'card', text: '该时段不可用卡' });
  sandbox().reply('payment/prepay');
  await pickCard(6001);
  expect(booking).toMatchObject({ receivedAmount: booking.fee, missing: undefined });
});

test.each([
  ['before', true],
  ['after', false],
])(
  'a price that was raised %s a card was chosen is shown before the card is charged',
  async (_, isBefore) => {
    await chooseCourt();
    const old = booking.fee!;
    booking.setMobile('13910010001');
    if (isBefore) raisePrices();
    await pickCard(6001);
    if (!isBefore) {
      raisePrices();
      await booking.submit();
    }
    await waitUntil(() => booking.receivedAmount === 2 * old);
    expect([booking.fee, booking.missing, currentToast()]).toEqual([2 * old, undefined, priceChangedText]);
    expect(sandbox().sent(create)).toEqual([]);
    await booking.submit();
    expect(sandbox().sent(create)[0]!.params).toMatchObject({ card_id: '6001', realfee: String(2 * old) });
  },
);

test('a card that booked for free is not charged before the new price has been shown', async () => {
  await chooseCourt();
  booking.setMobile('13910010001');
  cardOf(6001).discount_rate = 0;
  await pickCard(6001);
  await waitUntil(() => booking.receivedAmount === 0);
  cardOf(6001).discount_rate = 100;
  await booking.submit();
  expect([currentToast(), cardOf(6001).balance]).toEqual([priceChangedText, 88000]);
});

test('finds an order whose response was lost, though its card could not pay a second time', async () => {
  await chooseCourt();
  booking.setMobile('13910010001');
  const card = cardOf(6001);
  card.balance = 25000;
  await pickCard(6001, card.balance);
  sandbox().loseReply(create);
  sandbox().reply('bill/list', new TypeError('offline'));
  await booking.submit();
  expect([currentToast(), card.balance]).toEqual([unclearText, 5400]);
  // While the order can't be looked up, nothing more is charged and its own court doesn't look taken.
  sandbox().reply('bill/list', { code: 500, message: '服务器繁忙' });
  await booking.submit();
  await settled();
  sandbox().reply('bill/list');
  await booking.submit();
  expect([currentToast(), left.mock.calls.length, sandbox().sent(create).length]).toEqual([
    '下单成功~',
    1,
    1,
  ]);
});

describe('after an order whose response is lost and that cannot be looked up', () => {
  let confirm: jest.SpyInstance;
  beforeEach(() => {
    confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(true);
  });
  afterEach(() => confirm.mockRestore());

  async function loseOrder(mobile: string, card?: number) {
    await chooseCourt();
    booking.setMobile(mobile);
    if (card) await pickCard(card);
    sandbox().loseReply(create);
    sandbox().reply('bill/list', new TypeError('offline'));
    await booking.submit();
    expect(currentToast()).toBe(unclearText);
    sandbox().reply('bill/list');
  }

  test('a second order whose response is lost is found on the next try, too', async () => {
    await loseOrder('13910010009');
    booking.close();
    await openBooking();
    await loseOrder('13910010005');
    await booking.submit();
    expect([currentToast(), sandbox().sent(create).length]).toEqual(['下单成功~', 2]);
  });

  test('an order that was placed with another amount does not count as this one', async () => {
    await chooseCourt();
    booking.setMobile('13910010009');
    booking.setReceived(100);
    sandbox().reply(create, new TypeError('offline'));
    await booking.submit();
    sandbox().reply(create);
    sandbox().loseReply(create);
    sandbox().reply('bill/list', new TypeError('offline'));
    booking.setReceived(150);
    await booking.submit();
    sandbox().reply('bill/list');
    booking.setReceived(100);
    await booking.submit();
    await settled();
    expect([currentToast() === '下单成功~', left.mock.calls.length]).toEqual([false, 0]);
  });

  test('the card of the next player is charged only the price that is shown', async () => {
    await loseOrder('13910010009');
    booking.close();
    await openBooking();
    await chooseCourt();
    booking.setMobile('13910010001');
    await pickCard(6001);
    raisePrices();
    await booking.submit();
    expect([currentToast(), cardOf(6001).balance]).toEqual([priceChangedText, 88000]);
  });

  test('leaving during the lookup does not place the next booking', async () => {
    await loseOrder('13910010001', 6001);
    const release = sandbox().holdReplies('bill/list');
    const again = booking.submit();
    await settled();
    booking.close();
    await openBooking();
    const [, second] = await chooseCourt();
    booking.addGround(second!);
    release();
    await again;
    expect(sandbox().sent(create)).toHaveLength(1);
  });
});

test('an order that never arrived is sent again only at the price that is shown', async () => {
  await chooseCourt();
  booking.setMobile('13910010001');
  await pickCard(6001);
  for (const path of [create, 'bill/list']) sandbox().reply(path, new TypeError('offline'));
  await booking.submit();
  expect(currentToast()).toBe(unclearText);
  for (const path of [create, 'bill/list']) sandbox().reply(path);
  raisePrices();
  await booking.submit();
  expect([currentToast(), cardOf(6001).balance]).toEqual([priceChangedText, 88000]);
});

test('a court that is offered without a price is booked for free', async () => {
  const offers = 'stadium-ground/list-for-time-block-b';
  sandbox().reply(offers, (call) => {
    const courts = routes[`GET ${offers}`]!(call) as Record<string, object>;
    return Object.fromEntries(
      Object.entries(courts).map(([id, court]) => [id, { ...court, real_fee: null }]),
    );
  });
  await chooseCourt();
  await booking.submit();
  expect([currentToast(), sandbox().sent(create)[0]!.params.realfee]).toEqual(['下单成功~', '0']);
});

test('a response that arrives after the screen was closed does not change the date', async () => {
  const days = 'stadium-ground/daily-free-b';
  const release = sandbox().holdReplies(days);
  booking.time.tapDay(dates.dates[1]!);
  booking.close();
  release();
  await settled();
  expect([dates.date.date, dates.hour, dates.start_time]).toEqual(['2024-05-13', 10, '']);
});

test('the home screen keeps its day after a booking, in the evening too', async () => {
  setClock('2024-05-13 18:20:00');
  await chooseCourt();
  booking.close();
  expect(dates).toMatchObject({ date: { date: '2024-05-13' }, hour: 18, start_time: '', duration: 0 });
});

test('switching the venue resets the day to today, even while a booking for a later day is open', async () => {
  booking.close();
  dates.setDate(dates.dates[3]!);
  await openBooking();
  await chooseCourt();
  stadium.setInfo({ id: 102 });
  booking.close();
  expect(dates).toMatchObject({ date: { date: '2024-05-13' }, start_time: '', duration: 0 });
});

test('opening a message while the card is being priced stops the order; the next tap places it', async () => {
  await chooseCourt();
  booking.setMobile('13910010001');
  await pickCard(6001);
  const done = () => [sandbox().sent(create).length, left.mock.calls.length];
  const release = sandbox().holdReplies('payment/prepay');
  const placed = booking.submit();
  showScreens('HandBooking', 'BillDetail');
  release();
  await placed;
  expect(done()).toEqual([0, 0]);
  showScreens('HandBooking');
  await booking.submit();
  expect(done()).toEqual([1, 1]);
});

/**
 * Begins the next booking while the previous one is still being saved. Returns a function that lets that save
 * finish and waits for it, and for `next`.
 */
async function beginNext() {
  await chooseCourt();
  const release = sandbox().holdReplies(create);
  const previousSave = booking.submit();
  await waitUntil(() => cart.loading('pay'));
  booking.close();
  await openBooking();
  return (next?: Promise<unknown>) => {
    release();
    return Promise.all([previousSave, next]);
  };
}

/** Like `beginNext`, but also fills in the next booking, with another court. */
async function chooseNext() {
  const finish = await beginNext();
  const [first, second] = await chooseCourt();
  cart.removeByGround(first!);
  booking.addGround(second!);
  return finish;
}

test("sends the next player's order as soon as the previous one is saved", async () => {
  const finish = await chooseNext();
  const next = booking.submit();
  await settled();
  expect(booking.isSaving).toBe(true);
  expect(toasts.loading).toMatchObject({ text: '上一单正在保存中', isBlocking: 'change' });
  await finish(next);
  expect([sandbox().sent(create).length, left.mock.calls.length]).toEqual([2, 1]);
});

test('an order that was abandoned while waiting does not block the next one', async () => {
  const finish = await chooseNext();
  showScreens('HomeTab', 'given up');
  const givenUp = booking.submit();
  booking.close();
  showScreens('HomeTab', 'next');
  await openBooking();
  cart.removeByGround((await chooseCourt())[0]!);
  booking.addGround(ground.enableGroundList[1]!);
  const next = booking.submit();
  await finish(Promise.all([givenUp, next]));
  expect([sandbox().sent(create).length, left.mock.calls.length]).toEqual([2, 1]);
});

test('a refused order stops the next one, so that the reason stays visible', async () => {
  sandbox().reply(create, { code: 400, message: courtTakenText });
  const finish = await chooseNext();
  await finish(booking.submit());
  expect([sandbox().sent(create).length, currentToast(), left.mock.calls.length]).toEqual([
    1,
    courtTakenText,
    0,
  ]);
  sandbox().reply(create);
  await booking.submit();
  expect([sandbox().sent(create).length, left.mock.calls.length]).toEqual([2, 1]);
});

test('an order that is edited while it waits for its turn is not sent', async () => {
  const finish = await chooseNext();
  const next = booking.submit();
  await settled();
  booking.setMobile('1391');
  await finish(next);
  expect([sandbox().sent(create).length, booking.isSaving]).toEqual([1, false]);
});

test('a card found while the order waits for its turn is not charged before it has been shown', async () => {
  const finish = await chooseNext();
  const name = sandbox().holdReplies(lookup);
  sandbox().reply(lookup, { code: 200, data: { id: 6001, balance: 88000, count: 2 } });
  booking.setMobile('13910010001');
  const next = booking.submit();
  await settled();
  name();
  await settled();
  await finish(next);
  expect([sandbox().sent(create).length, currentToast()]).toEqual([1, priceChangedText]);
});

test('an order that is placed after its screen was closed does not change the next booking', async () => {
  const finish = await beginNext();
  const [picked] = await chooseCourt();
  await finish();
  expect([currentToast(), left.mock.calls.length]).toEqual(['下单成功~', 0]);
  await delay(1100);
  expect(cart.selected(picked!.id)).toBe(true);
  await booking.submit();
  expect(sandbox().sent(create).length).toBe(2);
});
