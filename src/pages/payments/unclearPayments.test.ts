import { simulation } from 'kovan-platform/testing';
import { wechat } from 'kovan-platform/wechat';
import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { ignoreFailure } from 'kovan-util/failure';
import { storage } from 'kovan-util/storage';
import { assembleStores } from '@/app/stores';
import { Deposit } from '@/pages/venue/box/Deposit';
import { payoutOf } from '../../../sandbox/areas/finance/payout';
import { currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';
import { payPackage } from './devops/devops';

const sandbox = useSandbox();
assembleStores();
const { alert, stadium, rechargePlatform, canSettlement } = rootStore;

const payments = () => simulation.callsOf('wechat.pay');
const halfYear = { title: '6个月', money: 1699.9, count: 6 };

/**
 * Columns: what is paid for, the request that reloads its state, and a function that prepares the payment and
 * returns the one that pays.
 */
const cases: [string, string, () => Promise<() => Promise<unknown>>][] = [
  [
    'a wallet top-up',
    'stadium-user/info',
    async () => {
      rechargePlatform.setFee('30');
      return () => rechargePlatform.tapRecharge();
    },
  ],
  ['the maintenance fee', 'config/devops-settings', async () => () => payPackage(halfYear, () => {})],
  [
    'the deposit for the AI box',
    'stadium-manage-record/deposit-info',
    async () => {
      const deposit = new Deposit(102);
      deposit.open();
      deposit.agree = true;
      await settled();
      return () => deposit.pay();
    },
  ],
  [
    'the management fee',
    'stadium/info',
    async () => {
      await stadium.fetchStadiumPureInfo(102);
      return () => stadium.stadiumManageRecharge(29_900);
    },
  ],
  [
    "last month's fees",
    'settlement-record/item-detail',
    async () => {
      payoutOf(sandbox().world, 102).settle_type = 2;
      await canSettlement.fetchInfo();
      return () => canSettlement.payment();
    },
  ],
];

beforeEach(() => {
  setClock(() => new Date('2026-05-13T10:00:00+08:00').getTime());
  signInAs(sandbox());
  stadium.setInfo({ id: 102 });
});
afterEach(() => jest.restoreAllMocks());

describe.each(cases)('a payment for %s with an unclear result from WeChat', (_, record, prepare) => {
  it('is reported, checked on the servers, and repeated only after asking', async () => {
    const confirmMock = jest.spyOn(alert, 'tapConfirmBase').mockResolvedValue(false);
    const pay = await prepare();
    simulation.answer('wechat.pay', 'fail');
    const before = sandbox().sent(record).length;
    await ignoreFailure(pay());
    await settled();
    expect(currentToast()).toBe('未收到结果，可能已提交');
    expect(sandbox().sent(record).length).toBeGreaterThan(before);

    storage.forget();
    await ignoreFailure(pay());
    expect([confirmMock.mock.calls.length, payments().length]).toEqual([1, 1]);
    confirmMock.mockResolvedValue(true);
    simulation.answer('wechat.pay', 'succeed');
    await ignoreFailure(pay());
    expect(payments()).toHaveLength(2);
  });
});

it.each([
  ['a wallet top-up', '充值成功'],
  ['the deposit for the AI box', '支付成功'],
])(
  'a payment for %s counts as successful if the servers have it, even if WeChat reports an error',
  async (name, text) => {
    jest.spyOn(wechat, 'pay').mockImplementation(async (order) => {
      await fetch((order.sandbox as { notifyUrl: string }).notifyUrl, { method: 'POST' });
      throw new Error('微信返回错误');
    });
    const pay = await cases.find(([title]) => title === name)![2]();
    await pay();
    expect(currentToast()).toBe(text);
  },
);
