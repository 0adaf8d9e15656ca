/*
 * Exercises the cart store against a simulated server: picking courts, requesting their price,
 * validating the form, placing an order and paying by WeChat. The tests share the stores of
 * `rootStore` and start with 19:00 to 21:00 on 2024-05-13 chosen. To place an order, they `add` a
 * court, fill in the form and call `tapPay`. Court prices are in fen, but the form's `realfee` is
 * in yuan, so 7040 corresponds to 70.40.
 */
import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { setClock } from 'kovan-util/clock';
import { delay } from 'kovan-util/tools';
import { assembleStores } from '@/app/stores';
import { currentToast, settled, signInAs, useSandbox, waitUntil } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { cart, bookingDateStadium: booking, stadium, ground, payDialog } = rootStore;

const day = '2024-05-13';
const create = 'bill/create-by-manager';
const preview = 'bill/preview-cost-by-manager';

// The order matters: `updateDates` reads the clock, and `setPeriod` looks up the start's day in
// the days that `updateDates` has built. If it weren't among them, the previously chosen day would
// stay.
beforeEach(() => {
  setClock('2024-05-13 14:10:00');
  signInAs(sandbox());
  stadium.setInfo({ id: 101 });
  booking.updateDates();
  booking.setPeriod({ start_time: `${day} 19:00:00`, end_time: `${day} 21:00:00` });
});

const court = (id: number, real_fee = 7040) => ({ id, name: `${id % 100}号片场`, real_fee });

/** Returns a court that is free at the chosen time, with its price. */
async function freeCourt() {
  const offers = await ground.fetchEnableList();
  const [id, offer] = Object.entries(offers ?? {}).find(([, one]) => one.can_be_ordered)!;
  return court(Number(id), offer.real_fee);
}

/**
 * `realfee` is in yuan. A `pay_status` of -1 would count as not chosen.
 */
function fillInForm(realfee: number | string = 0) {
  cart.setMobile('13910010001');
  cart.setDataAttr('pay_status')(1);
  cart.setDataAttr('realfee')(realfee);
}

describe('choosing courts', () => {
  it('allows at most four courts, each only once', () => {
    for (const id of [10103, 10101, 10101, 10102, 10104]) cart.add(court(id));
    expect(cart.selectedGroundIds).toEqual([10103, 10101, 10102, 10104]);
    expect([cart.selectedGroundNames, cart.selectedText]).toEqual([
      '3号片场、1号片场、2号片场、4号片场',
      '1号片场、2号片场、3号片场、4号片场',
    ]);
    expect(cart.totalFee).toBe(4 * 7040);
    cart.add(court(10105));
    expect(currentToast()).toBe('最多只支持4个场地。');
    cart.removeByGround({ id: 10101 });
    expect(cart.selectedGroundIds).toEqual([10103, 10102, 10104]);
  });

  // Either the start hour becomes 18 on the same day, or the day moves while 19:00 stays. One
  // difference is enough for a mismatch.
  it.each([
    ['another hour', () => booking.setPeriod({ start_time: `${day} 18:00:00`, end_time: `${day} 19:00:00` })],
    ['another day', () => booking.setDateByIndex(1)],
  ])('refuses a court for %s', (_, change) => {
    cart.add(court(10101));
    change();
    expect(cart.selected(10101)).toBe(false);
    cart.add(court(10102));
    expect(currentToast()).toBe('同一个订单只能是同一天的片场，跨天请分开下单。');
    expect(cart.selectedGroundIds).toEqual([10101]);
  });

  it('recognises a chosen court by its start time, even if a screen has changed the hour', () => {
    cart.add(court(10101));
    // The entry was stored with hour 19, and the comparison takes the hour from `start_time`,
    // which is still 19:00.
    booking.hour = -1;
    expect(cart.selected(10101)).toBe(true);
  });

  // The start is 19:00. Two courts until 21:00 are 240 minutes at 6 players an hour, so 24; one
  // court for 30 minutes gives 3. 15 minutes give 1 and no court gives 0, both raised to the
  // minimum of 2.
  it.each([
    [2, '21:00', 24],
    [1, '19:30', 3],
    [1, '19:15', 2],
    [0, '21:00', 2],
  ])('with %i courts until %s allows %i players', (count, end, players) => {
    booking.end_time = `${day} ${end}:00`;
    for (let index = 0; index < count; index++) cart.add(court(10101 + index));
    expect(cart.maxLimitPlayers).toBe(players);
  });
});

describe('the price of the chosen courts', () => {
  it('is requested once, after the last change', async () => {
    cart.add(court(10101));
    cart.updatePreviewFee();
    cart.add(court(10104));
    cart.updatePreviewFee();
    // Once the request is out, `settled` leaves time for a second one, which would break the count
    // below.
    await waitUntil(() => sandbox().sent(preview).length);
    await settled();
    expect(sandbox().sent(preview)).toHaveLength(1);
    expect(sandbox().sent(preview)[0]!.params).toMatchObject({
      stadium_id: '101',
      ground_ids: ['10101', '10104'],
      date: day,
      hour_start: '19',
      hour_last: '2',
      start_time: `${day} 19:00:00`,
      end_time: `${day} 21:00:00`,
    });
    // The server's price counts, not the 14080 of the two entries. `realfee` is that price in
    // whole yuan: 336.80 becomes 336.
    expect(cart.data).toMatchObject({ preview_fee: 33680, last_fee: 33680, realfee: 336 });
  });

  it('is ignored if the courts were removed meanwhile', async () => {
    cart.add(court(10101));
    cart.updatePreviewFee();
    // The reply is held until the cart is empty, and must not bring the price back when it
    // arrives.
    const release = sandbox().holdReplies(preview);
    await waitUntil(() => sandbox().sent(preview).length);
    cart.removeAll();
    release();
    await settled();
    expect(cart.data.preview_fee).toBe(0);
  });

  it('is only taken from the latest request when a membership card pays', async () => {
    // Keeps both requests open together. The first is for one court, the second for both: 19600 +
    // 14080 = 33680.
    const release = sandbox().holdReplies('payment/prepay');
    cart.add(court(10101, 19600));
    const outdated = cart.prePay(6001);
    cart.add(court(10104, 14080));
    const newest = cart.prePay(6001);
    release();
    await expect(outdated).rejects.toMatchObject({ stale: true });
    await expect(newest).resolves.toBe(33680);
    await expect(cart.prePay(6002)).rejects.toThrow('会员卡余额不足');
  });
});

// Each row but the last undoes one part of a complete form. The last changes nothing: its empty
// message stands for a form that can be submitted.
test.each([
  ['the court', () => cart.removeAll(), '请选择场地'],
  ['the payment status', () => cart.setDataAttr('pay_status')(-1), '请选择“收款情况”'],
  ['the mobile number', () => cart.setMobile(''), '请填写“订场球友手机号”'],
  ['half of the mobile number', () => cart.setMobile('1391001'), '请确认“订场球友手机号”是否填写正确'],
  ['nothing', () => {}, ''],
])('reports what is missing: %s', (_, change, message) => {
  cart.add(court(10101));
  fillInForm();
  change();
  expect(cart.getCanSubmitInfo()).toEqual({ value: !message, message });
  expect(cart.can_submit).toBe(!message);
});

describe('placing the order', () => {
  // The price is 7040 fen, so 70.40 is the most that can be received and 70.41 is one fen too
  // much. Both numbers and strings are taken, and a third decimal is no error. Rows with undefined
  // expect success.
  it.each([
    ['12.001', undefined],
    ['70.40', undefined],
    [70.4, undefined],
    ['70.41', '实收金额不能大于场地费用'],
    [-1, '请输入正确的实收金额'],
    ['7,5', '请输入正确的实收金额'],
  ])('checks the amount received: %s of 70.40 yuan', async (received, errorText) => {
    cart.add(court(10104, 7040));
    fillInForm(received);
    sandbox().reply(create, { code: 200, data: { bill: { id: 1 }, tickets: [] } });
    await cart.tapPay().catch(() => {});
    expect(currentToast()).toBe(errorText ?? '下单成功~');
    expect(sandbox().sent(create)).toHaveLength(errorText ? 0 : 1);
  });

  it('sends the chosen time, the amount in fen and only the digits of the mobile number', async () => {
    const picked = await freeCourt();
    cart.add(picked);
    // Converts fen to yuan for the form; the request below has the amount in fen again.
    fillInForm(picked.real_fee / 100);
    const done = jest.fn();
    const { bill, tickets } = await cart.tapPay(done);
    expect(sandbox().sent(create)[0]!.params).toMatchObject({
      stadium_id: '101',
      ground_ids: [String(picked.id)],
      date: day,
      hour_start: '19',
      hour_end: '21',
      hour_last: '2',
      start_time: `${day} 19:00:00`,
      end_time: `${day} 21:00:00`,
      mobile: '13910010001',
      realfee: String(picked.real_fee),
      is_pay: '1',
      allow_bind: '1',
    });
    expect(bill).toMatchObject({ cost: picked.real_fee, ground_names: [expect.any(String)] });
    expect(tickets).toHaveLength(1);
    expect(done).toHaveBeenCalledTimes(1);
    expect((await ground.fetchEnableList())![picked.id]!.can_be_ordered).toBe(false);
  });

  it('creates one order for two taps, even if the second one follows the response', async () => {
    cart.add(await freeCourt());
    fillInForm();
    const first = cart.tapPay();
    // The first order is still running, so this tap is refused. After the response, a tap returns
    // the same bill and sends nothing.
    await expect(cart.tapPay()).rejects.toMatchObject({ busy: true });
    const { bill } = await first;
    expect((await cart.tapPay()).bill).toBe(bill);
    expect(sandbox().sent(create)).toHaveLength(1);
  });

  it('keeps the cart if someone else has booked the court first', async () => {
    const picked = await freeCourt();
    cart.add(picked);
    fillInForm();
    await cart.tapPay();
    // Without the reset, `tapPay` would return the first bill instead of sending a second order.
    cart.reset();
    cart.add(picked);
    fillInForm();
    await expect(cart.tapPay()).rejects.toThrow('该时间段的场地已被预订，请重新选择');
    expect(currentToast()).toBe('该时间段的场地已被预订，请重新选择');
    expect(toasts.loading).toBeNull();
    expect(cart).toMatchObject({ selectedGroundIds: [picked.id], data: { mobile: '139 1001 0001' } });
  });

  it('empties the cart a second later, unless the next booking has begun', async () => {
    cart.add(await freeCourt());
    fillInForm();
    await cart.tapPay();
    // The next booking begins before the second is over, so the delayed emptying has to leave
    // court 10110 alone.
    cart.reset();
    cart.add(court(10110));
    await delay(1050);
    expect(cart.selectedGroundIds).toEqual([10110]);

    fillInForm();
    sandbox().reply(create, { code: 200, data: { bill: { id: 1 }, tickets: [] } });
    await cart.tapPay();
    await delay(1050);
    expect(cart).toMatchObject({ selectedGroundIds: [], bill: {}, data: { mobile: '', pay_status: -1 } });
  });

  it('does not change the new cart if the venue was switched meanwhile', async () => {
    cart.add(await freeCourt());
    fillInForm();
    const release = sandbox().holdReplies(create);
    const order = cart.tapPay();
    // Lets the request go out before the venue changes, so that its reply belongs to the old
    // venue.
    await settled();
    stadium.setInfo({ id: 102 });
    cart.resetVenue();
    release();
    await expect(order).rejects.toMatchObject({ stale: true });
    expect(cart.bill).toEqual({});
  });
});

describe('a WeChat payment', () => {
  const order = { prepayId: 'wx-1' };
  const once = { key: 'sample', action: '支付', shownIn: '包场列表' };
  // The tests use the same key, and a payment blocks the next one for two seconds. A minute of its
  // own keeps each test clear of the one before.
  let minute = 0;
  beforeEach(() => {
    minute += 1;
    setClock(`2024-05-13 15:${String(minute).padStart(2, '0')}:00`);
    cart.showPay({ fee: 29900, callback: () => cart.tapPayActivity(order, undefined, once) });
  });

  it('counts as successful even if the reload afterwards fails', async () => {
    // The reload rejects, yet `tapPayActivity` has to resolve, because the payment itself went
    // through.
    const reload = jest.fn(() => stadium.rejectWith());
    await cart.tapPayActivity(order, reload, once);
    expect(simulation.callsOf('wechat.pay')).toEqual([[order]]);
    expect(currentToast()).toBe('支付成功~');
    expect(reload).toHaveBeenCalledTimes(1);
    await settled();
    expect(payDialog.visible).toBe(false);
  });

  // Both outcomes reject and skip the reload, but only the interrupted one shows a toast.
  it.each([
    ['cancelled', 'cancel', '支付失败', undefined],
    ['interrupted', 'fail', '未收到结果，可能已提交', '未收到结果，可能已提交'],
  ] as const)('leaves the payment sheet open if it is %s', async (_, outcome, message, expectedToast) => {
    simulation.answer('wechat.pay', outcome);
    const reload = jest.fn();
    await expect(cart.tapPayActivity(order, reload, once)).rejects.toThrow(message);
    expect([currentToast(), payDialog.visible, payDialog.fee]).toEqual([expectedToast, true, 29900]);
    expect(reload).not.toHaveBeenCalled();
  });

  it('starts once for a double tap, and again after two seconds', async () => {
    const first = cart.tapPayActivity(order, undefined, once);
    await expect(cart.tapPayActivity(order, undefined, once)).rejects.toThrow('正在支付中...');
    await first;
    // The first payment is finished, but one second is not enough. The two refused taps don't
    // reach WeChat, so it is called twice in all.
    setClock(`2024-05-13 15:${String(minute).padStart(2, '0')}:01`);
    await expect(cart.tapPayActivity(order, undefined, once)).rejects.toThrow('正在支付中...');
    setClock(`2024-05-13 15:${String(minute).padStart(2, '0')}:02`);
    await cart.tapPayActivity(order, undefined, once);
    expect(simulation.callsOf('wechat.pay')).toHaveLength(2);
  });
});
