/*
 * Runs the deposit's whole payment path, from loading the record to the order, WeChat and the
 * receipt, against simulated servers. The tests set the replies, act on a `Deposit` as its screen
 * would, and then compare its stage, the orders sent and the number of WeChat payments.
 */
import { keyValue } from 'kovan-platform/keyValue';
import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { setClock } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { runInAction } from 'mobx';
import { assembleStores } from '@/app/stores';
import { currentToast, settled, signInAs, useSandbox } from '../../../../sandbox/testing';
import { Deposit } from './Deposit';

const sandbox = useSandbox();
assembleStores();

const info = 'stadium-manage-record/deposit-info';
const order = 'payment/stadium-deposit-recharge';
const countPayments = () => simulation.callsOf('wechat.pay').length;

/**
 * Opens the deposit as the screen does, with the agreement accepted, and waits for the first load.
 * `Object.assign` adds `close` to the instance itself, so its getters keep working.
 */
async function openDeposit(venue = 101) {
  rootStore.stadium.setInfo({ id: venue });
  const deposit = new Deposit(venue);
  const close = deposit.open();
  deposit.agree = true;
  await settled();
  return Object.assign(deposit, { close });
}

/**
 * The name stays the same, so a different `key` alone stands for another screen.
 */
const showScreen = (key: string) =>
  runInAction(() => {
    rootStore.nav.topRoute = { key, name: 'StadiumManageWorkstationPage' };
  });

beforeEach(() => {
  signInAs(sandbox(), 1);
  showScreen('deposit');
});

// A missing or zero fee falls back to the default, and an id of '0' still counts as unpaid.
it.each([
  [null, '500000'],
  [{ id: 0, fee: 0 }, '500000'],
  [{ id: '0', fee: '12345' }, '12345'],
])('with the record %j, the deposit is %s fen', async (data, fee) => {
  sandbox().reply(info, { code: 200, data });
  await ignoreFailure((await openDeposit()).pay());
  expect(sandbox().sent(order)).toMatchObject([{ params: { stadium_id: '101', fee } }]);
});

// Only null or an empty text means that no refund was requested. The number 0 is a real status,
// equal to '0'.
it.each([
  ['', 'paid'],
  [null, 'paid'],
  ['0', 'refunding'],
  [0, 'refunding'],
  ['2', 'refunded'],
])('a deposit with the status %j is %s', async (status, stage) => {
  sandbox().reply(info, { code: 200, data: { id: 7, status } });
  expect((await openDeposit()).stage).toBe(stage);
});

// The reply changes after the deposit has opened, so only the reload at the start of `pay` sees
// it.
it.each([
  [{ code: 200, data: { fee: 600_000 } }, '金额已变化，请确认后再支付'],
  [{ code: 400, message: '服务器忙' }, '服务器忙'],
])('nothing is ordered if reloading the record gives %j', async (reply, text) => {
  const deposit = await openDeposit();
  sandbox().reply(info, reply);
  await ignoreFailure(deposit.pay());
  expect([currentToast(), deposit.stage, sandbox().sent(order)]).toEqual([text, 'unpaid', []]);
});

// The order's reply is held back so that the user leaves between the request and its answer.
it.each([
  ['the screen is left', () => showScreen('next')],
  ['the venue is switched', () => rootStore.stadium.setInfo({ id: 102 })],
])("WeChat doesn't open if %s before the payment order arrives", async (_, leave) => {
  const deposit = await openDeposit();
  const release = sandbox().holdReplies(order);
  const paying = ignoreFailure(deposit.pay());
  await settled();
  leave();
  release();
  await paying;
  expect([countPayments(), toasts.loading]).toEqual([0, null]);
});

// Both instances use the same action name, which makes the second payment busy. The first no
// longer reloads once closed, so the second turns to 'paid' through the shared receipt.
it('a payment that continues after its screen was closed blocks a second one, and counts on the next screen', async () => {
  let resolve = () => {};
  simulation.answer('wechat.pay', 'succeed', new Promise<void>((done) => (resolve = done)));
  const first = await openDeposit();
  first.pay();
  await settled();
  first.close();
  const second = await openDeposit();
  await expect(second.pay()).rejects.toMatchObject({ busy: true });
  resolve();
  await settled();
  expect([second.stage, countPayments()]).toEqual(['paid', 1]);
});

// Without the notification, the record has no id and only the receipt proves the payment. Its key
// contains the venue, so venue 102 stays unpaid.
it("a payment that the servers don't know of yet counts only for its venue, and only for a day", async () => {
  sandbox().reply('payment/wechat-notify', new Error('offline'));
  await (await openDeposit()).pay();
  expect([(await openDeposit(102)).stage, (await openDeposit()).stage]).toEqual(['unpaid', 'paid']);
  setClock(() => Date.now() + 24 * 3600_000);
  expect((await openDeposit()).stage).toBe('unpaid');
});

// The receipt is written straight to storage after the deposit has opened. `pay` finds it because
// it restores the receipt before it orders.
it('a deposit that was paid in another browser tab counts as paid here, too', async () => {
  const deposit = await openDeposit();
  await keyValue.set('paid-box-deposit-101|kovan', JSON.stringify(Date.now()));
  await expect(deposit.pay()).rejects.toThrow('已支付，无需重复支付');
  expect(countPayments()).toBe(0);
});

// Loading a record with an id drops the receipt, so a later record without an id means unpaid
// again.
it('once the servers know of the payment, only their record counts', async () => {
  const deposit = await openDeposit();
  await deposit.pay();
  await settled();
  expect(deposit.id).toBeGreaterThan(0);
  sandbox().reply(info, { code: 200, data: { id: 0 } });
  expect((await openDeposit()).stage).toBe('unpaid');
});
