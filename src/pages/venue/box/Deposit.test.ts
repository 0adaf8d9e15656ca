import { keyValue } from 'kovan-platform/keyValue';
import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { setClock } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { runInAction } from 'mobx';
import { assembleStores } from '@/app/stores';
import { settled, signedIn, told, useSandbox } from '../../../../sandbox/testing';
import { Deposit } from './Deposit';

const sandbox = useSandbox();
assembleStores();

const info = 'stadium-manage-record/deposit-info';
const order = 'payment/stadium-deposit-recharge';
const payments = () => simulation.callsOf('wechat.pay').length;

async function opened(venue = 101) {
  rootStore.stadium.setInfo({ id: venue });
  const deposit = new Deposit(venue);
  const close = deposit.open();
  deposit.agree = true;
  await settled();
  return Object.assign(deposit, { close });
}

const showScreen = (key: string) =>
  runInAction(() => {
    rootStore.nav.topRoute = { key, name: 'StadiumManageWorkstationPage' };
  });

beforeEach(() => {
  signedIn(sandbox(), 1);
  showScreen('deposit');
});

it.each([
  [null, '500000'],
  [{ id: 0, fee: 0 }, '500000'],
  [{ id: '0', fee: '12345' }, '12345'],
])('the record %j charges %s fen', async (data, fee) => {
  sandbox().reply(info, { code: 200, data });
  await quietly((await opened()).pay());
  expect(sandbox().sent(order)).toMatchObject([{ params: { stadium_id: '101', fee } }]);
});

it.each([
  ['', 'paid'],
  [null, 'paid'],
  ['0', 'refunding'],
  [0, 'refunding'],
  ['2', 'refunded'],
])('a deposit with the status %j is %s', async (status, stage) => {
  sandbox().reply(info, { code: 200, data: { id: 7, status } });
  expect((await opened()).stage).toBe(stage);
});

it.each([
  [{ code: 200, data: { fee: 600_000 } }, '金额已变化，请确认后再支付'],
  [{ code: 400, message: '服务器忙' }, '服务器忙'],
])('nothing is ordered when the record has become %j', async (reply, text) => {
  const deposit = await opened();
  sandbox().reply(info, reply);
  await quietly(deposit.pay());
  expect([told(), deposit.stage, sandbox().sent(order)]).toEqual([text, 'unpaid', []]);
});

it.each([
  ['the screen is left', () => showScreen('next')],
  ['the venue is switched', () => rootStore.stadium.setInfo({ id: 102 })],
])('WeChat stays closed when %s before the order comes', async (_, leave) => {
  const deposit = await opened();
  const release = sandbox().hold(order);
  const paying = quietly(deposit.pay());
  await settled();
  leave();
  release();
  await paying;
  expect([payments(), toasts.loading]).toEqual([0, null]);
});

it('a payment that outlasts its screen blocks the next one, and counts there', async () => {
  let resolve = () => {};
  simulation.answer('wechat.pay', 'succeed', new Promise<void>((done) => (resolve = done)));
  const first = await opened();
  first.pay();
  await settled();
  first.close();
  const second = await opened();
  await expect(second.pay()).rejects.toMatchObject({ busy: true });
  resolve();
  await settled();
  expect([second.stage, payments()]).toEqual(['paid', 1]);
});

it("a payment that the servers haven't heard of counts for its venue only, and for a day", async () => {
  sandbox().reply('payment/wechat-notify', new Error('offline'));
  await (await opened()).pay();
  expect([(await opened(102)).stage, (await opened()).stage]).toEqual(['unpaid', 'paid']);
  setClock(() => Date.now() + 24 * 3600_000);
  expect((await opened()).stage).toBe('unpaid');
});

it('what another tab of the browser has paid is paid here too', async () => {
  const deposit = await opened();
  await keyValue.set('paid-box-deposit-101|kovan', JSON.stringify(Date.now()));
  await expect(deposit.pay()).rejects.toThrow('已支付，无需重复支付');
  expect(payments()).toBe(0);
});

it('once the servers have the payment, their record alone counts', async () => {
  const deposit = await opened();
  await deposit.pay();
  await settled();
  expect(deposit.id).toBeGreaterThan(0);
  sandbox().reply(info, { code: 200, data: { id: 0 } });
  expect((await opened()).stage).toBe('unpaid');
});
