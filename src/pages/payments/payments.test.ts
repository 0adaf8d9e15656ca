import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { setTransport } from 'kovan-util/api';
import { ignoreFailure } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { reloadUser } from '@/stores/accounts/profile';
import { payTextWith } from '@/stores/payments/payText';
import { ALIPAY } from '@/stores/payments/rechargePlatform';
import { currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';
import { payPackage, reloadExpiry } from './devops/devops';

const sandbox = useSandbox();
assembleStores();
const { rechargePlatform: recharge, user, stadium, trade } = rootStore;

const order = 'payment/balance-recharge';
const userInfoPath = 'stadium-user/info';
const countPayments = () => simulation.callsOf('wechat.pay').length;

beforeEach(() => {
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 101 });
});

it.each([
  [undefined, 'off_line', false, '未收款'],
  [undefined, 'off_line', true, '已收款/非平台交易'],
  ['', 'alipay', false, '支付宝支付'],
  ['', 'ali_pay', true, ''],
  ['微信,会员卡', 'balance', true, '微信...'],
  ['现金', 'balance', true, '现金'],
])('payment names %j with the code %s, paid %s, are shown as %j', (names, code, isPaid, text) => {
  expect(payTextWith(names, code, isPaid)).toBe(text);
});

describe('a top-up', () => {
  it.each([
    ['30', 3000],
    ['12.5', 1200],
    ['12a', 1200],
    ['1,000', 100_000],
    ['007', 700],
    ['0.8', 0],
    ['-5', 0],
    ['', 0],
  ])('with the typed text %j orders %i fen', async (text, fen) => {
    recharge.setFee(text);
    await ignoreFailure(recharge.tapRecharge({ remark: 'deposit' }));
    const params = { fee: String(fen), recharge_type: '2', remark: 'deposit' };
    expect(sandbox().sent(order)).toMatchObject([{ params }]);
  });

  it('is paid once on a double tap, and the balance equals the sum of the wallet log', async () => {
    recharge.setFee('30');
    await Promise.allSettled([recharge.tapRecharge(), recharge.tapRecharge()]);
    await settled();
    expect([countPayments(), currentToast(), user.info.balance]).toEqual([1, '充值成功', 123_000]);
    await trade.fetchTradeTotal({ channel: 'balance' });
    expect(trade.total!.in - trade.total!.out).toBe(123_000);
  });

  it("counts as successful even if reloading the user fails, which leaves the user's data unchanged", async () => {
    sandbox().reply(userInfoPath, { code: 400, message: '服务器忙' });
    user.role_id = 2;
    recharge.setFee('30');
    await recharge.tapRecharge();
    await settled();
    expect([currentToast(), user.info.balance, user.role_id]).toEqual(['充值成功', 120_000, 2]);
  });

  it('can only be paid with an enabled method', async () => {
    const { rechargeTypes } = recharge;
    recharge.rechargeTypes = [
      ...rechargeTypes,
      { name: 'alipay', label: '支付宝', id: ALIPAY, enable: false },
    ];
    recharge.setRechargeType(ALIPAY);
    expect([currentToast(), recharge.rechargeType]).toEqual(['暂未开通，敬请期待~', 2]);
    recharge.rechargeType = ALIPAY;
    expect([await recharge.tapRecharge(), sandbox().sent(order)]).toEqual([undefined, []]);
    recharge.setRechargeType();
    recharge.rechargeTypes = rechargeTypes;
  });

  it("isn't undone by a late response to an earlier request", async () => {
    let arrive = (_: Response) => {};
    const late = new Promise<Response>((resolve) => (arrive = resolve));
    setTransport(() => late);
    const earlierReload = reloadUser();
    await settled();
    setTransport(sandbox().fetch);
    recharge.setFee('30');
    await recharge.tapRecharge();
    await settled();
    arrive(Response.json({ code: 200, data: { user: { id: 1, balance: 120_000 } } }));
    await earlierReload;
    expect(user.info.balance).toBe(123_000);
  });
});

it("switching the channel never shows the previous channel's totals", async () => {
  await trade.fetchTradeTotal();
  const release = sandbox().holdReplies('trade-log/in-and-out-v2');
  const firstRequest = ignoreFailure(trade.fetchTradeTotal());
  trade.setType(1)();
  release();
  await firstRequest;
  expect(trade.total).toBeUndefined();
  await trade.fetchTradeTotal();
  expect(trade.total).toEqual({ in: 0, out: 29_900 });
});

describe('the maintenance fee', () => {
  const halfYear = { title: '6个月', money: 1699.9, count: 6 };
  const path = 'payment/stadium-devops-recharge';

  it("isn't paid if the venue changes before the order arrives", async () => {
    await reloadExpiry();
    const release = sandbox().holdReplies(path);
    const paying = ignoreFailure(payPackage(halfYear, () => {}));
    await settled();
    stadium.setInfo({ id: 102 });
    release();
    await paying;
    expect([countPayments(), toasts.loading]).toEqual([0, null]);
  });

  it('needs a confirmation if a colleague has already paid it', async () => {
    await reloadExpiry();
    sandbox().world.venue(101)!.expired_devops = '运维服务2027-01-01到期';
    const confirmMock = jest.spyOn(rootStore.alert, 'tapConfirmBase').mockResolvedValue(false);
    await ignoreFailure(payPackage(halfYear, () => {}));
    expect([sandbox().sent(path).length, currentToast()]).toEqual([0, undefined]);
    expect(confirmMock.mock.lastCall?.[0]?.contentText).toContain('运维服务2027-01-01到期');
    // The manager has read the new expiry date by now, so there is no second question.
    await payPackage(halfYear, () => {});
    expect([countPayments(), confirmMock.mock.calls.length]).toEqual([1, 1]);
    confirmMock.mockRestore();
  });

  it("never writes its expiry into another venue's record", async () => {
    const reading = ignoreFailure(reloadExpiry());
    stadium.setInfo({ id: 102 });
    await reading;
    expect(stadium.info.expired_devops).toBeUndefined();
  });
});
