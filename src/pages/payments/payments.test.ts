import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { setTransport } from 'kovan-util/api';
import { quietly } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { reloadUser } from '@/stores/accounts/profile';
import { payTextWith } from '@/stores/payments/payText';
import { ALIPAY } from '@/stores/payments/rechargePlatform';
import { settled, signedIn, told, useSandbox } from '../../../sandbox/testing';
import { payPackage, reloadExpiry } from './devops/devops';

const sandbox = useSandbox();
assembleStores();
const { rechargePlatform: recharge, user, stadium, trade } = rootStore;

const order = 'payment/balance-recharge';
const me = 'stadium-user/info';
const payments = () => simulation.callsOf('wechat.pay').length;

beforeEach(() => {
  signedIn(sandbox(), 1);
  stadium.setInfo({ id: 101 });
});

it.each([
  [undefined, 'off_line', false, '未收款'],
  [undefined, 'off_line', true, '已收款/非平台交易'],
  ['', 'alipay', false, '支付宝支付'],
  ['', 'ali_pay', true, ''],
  ['微信,会员卡', 'balance', true, '微信...'],
  ['现金', 'balance', true, '现金'],
])('the names %j with the code %s, paid %s, read %j', (names, code, isPaid, text) => {
  expect(payTextWith(names, code, isPaid)).toBe(text);
});

describe('a recharge', () => {
  it.each([
    ['30', 3000],
    ['12.5', 1200],
    ['12a', 1200],
    ['1,000', 100_000],
    ['007', 700],
    ['0.8', 0],
    ['-5', 0],
    ['', 0],
  ])('of the text %j orders %i fen', async (text, fen) => {
    recharge.setFee(text);
    await quietly(recharge.tapRecharge({ remark: 'deposit' }));
    const params = { fee: String(fen), recharge_type: '2', remark: 'deposit' };
    expect(sandbox().sent(order)).toMatchObject([{ params }]);
  });

  it('is paid once for two taps, and the wallet is the sum of its log', async () => {
    recharge.setFee('30');
    await Promise.allSettled([recharge.tapRecharge(), recharge.tapRecharge()]);
    await settled();
    expect([payments(), told(), user.info.balance]).toEqual([1, '充值成功', 123_000]);
    await trade.fetchTradeTotal({ channel: 'balance' });
    expect(trade.total!.in - trade.total!.out).toBe(123_000);
  });

  it('has succeeded although the reload is refused, and leaves the person as he is', async () => {
    sandbox().reply(me, { code: 400, message: '服务器忙' });
    user.role_id = 2;
    recharge.setFee('30');
    await recharge.tapRecharge();
    await settled();
    expect([told(), user.info.balance, user.role_id]).toEqual(['充值成功', 120_000, 2]);
  });

  it('is paid only in a way that is open', async () => {
    const { rechargeTypes } = recharge;
    recharge.rechargeTypes = [
      ...rechargeTypes,
      { name: 'alipay', label: '支付宝', id: ALIPAY, enable: false },
    ];
    recharge.setRechargeType(ALIPAY);
    expect([told(), recharge.rechargeType]).toEqual(['暂未开通，敬请期待~', 2]);
    recharge.rechargeType = ALIPAY;
    expect([await recharge.tapRecharge(), sandbox().sent(order)]).toEqual([undefined, []]);
    recharge.setRechargeType();
    recharge.rechargeTypes = rechargeTypes;
  });

  it("isn't undone by a record that was asked for before it and comes last", async () => {
    let arrive = (_: Response) => {};
    const late = new Promise<Response>((resolve) => (arrive = resolve));
    setTransport(() => late);
    const before = reloadUser();
    await settled();
    setTransport(sandbox().fetch);
    recharge.setFee('30');
    await recharge.tapRecharge();
    await settled();
    arrive(Response.json({ code: 200, data: { user: { id: 1, balance: 120_000 } } }));
    await before;
    expect(user.info.balance).toBe(123_000);
  });
});

it("another channel's totals are never those of the former one", async () => {
  await trade.fetchTradeTotal();
  const release = sandbox().hold('trade-log/in-and-out-v2');
  const former = quietly(trade.fetchTradeTotal());
  trade.setType(1)();
  release();
  await former;
  expect(trade.total).toBeUndefined();
  await trade.fetchTradeTotal();
  expect(trade.total).toEqual({ in: 0, out: 29_900 });
});

describe('the maintenance fee', () => {
  const half = { title: '6个月', money: 1699.9, count: 6 };
  const path = 'payment/stadium-devops-recharge';

  it("isn't collected when the venue has changed before the order comes", async () => {
    await reloadExpiry();
    const release = sandbox().hold(path);
    const paying = quietly(payPackage(half, () => {}));
    await settled();
    stadium.setInfo({ id: 102 });
    release();
    await paying;
    expect([payments(), toasts.loading]).toEqual([0, null]);
  });

  it('is paid after a colleague has paid it only by whoever says so', async () => {
    await reloadExpiry();
    sandbox().world.venue(101)!.expired_devops = '运维服务2027-01-01到期';
    const asked = jest.spyOn(rootStore.alert, 'tapConfirmBase').mockResolvedValue(false);
    await quietly(payPackage(half, () => {}));
    expect([sandbox().sent(path).length, told()]).toEqual([0, undefined]);
    expect(asked.mock.lastCall?.[0]?.contentText).toContain('运维服务2027-01-01到期');
    // He has read it now.
    await payPackage(half, () => {});
    expect([payments(), asked.mock.calls.length]).toEqual([1, 1]);
    asked.mockRestore();
  });

  it("never writes its expiry into another venue's record", async () => {
    const reading = quietly(reloadExpiry());
    stadium.setInfo({ id: 102 });
    await reading;
    expect(stadium.info.expired_devops).toBeUndefined();
  });
});
