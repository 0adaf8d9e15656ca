import { simulation } from 'kovan-platform/testing';
import { wechat } from 'kovan-platform/wechat';
import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { quietly } from 'kovan-util/failure';
import { storage } from 'kovan-util/storage';
import { assembleStores } from '@/app/stores';
import { Deposit } from '@/pages/venue/box/Deposit';
import { payoutOf } from '../../../sandbox/areas/finance/payout';
import { settled, signedIn, told, useSandbox } from '../../../sandbox/testing';
import { payPackage } from './devops/devops';

const sandbox = useSandbox();
assembleStores();
const { alert, stadium, rechargePlatform, canSettlement } = rootStore;

const payments = () => simulation.callsOf('wechat.pay');
const half = { title: '6个月', money: 1699.9, count: 6 };

/** What is paid, and the request that reads it again. */
const cases: [string, string, () => Promise<() => Promise<unknown>>][] = [
  [
    'the wallet',
    'stadium-user/info',
    async () => {
      rechargePlatform.setFee('30');
      return () => rechargePlatform.tapRecharge();
    },
  ],
  ['the maintenance', 'config/devops-settings', async () => () => payPackage(half, () => {})],
  [
    'the deposit of the box',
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
    'the tools',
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
  signedIn(sandbox());
  stadium.setInfo({ id: 102 });
});
afterEach(() => jest.restoreAllMocks());

describe.each(cases)('a payment of %s that WeChat is unsure of', (_, record, prepare) => {
  it('is told and read again, and made a second time only after a question', async () => {
    const asked = jest.spyOn(alert, 'tapConfirmBase').mockResolvedValue(false);
    const pay = await prepare();
    simulation.answer('wechat.pay', 'fail');
    const before = sandbox().sent(record).length;
    await quietly(pay());
    await settled();
    expect(told()).toBe('未收到结果，可能已提交');
    expect(sandbox().sent(record).length).toBeGreaterThan(before);

    storage.forget();
    await quietly(pay());
    expect([asked.mock.calls.length, payments().length]).toEqual([1, 1]);
    asked.mockResolvedValue(true);
    simulation.answer('wechat.pay', 'succeed');
    await quietly(pay());
    expect(payments()).toHaveLength(2);
  });
});

it.each([
  ['the wallet', '充值成功'],
  ['the deposit of the box', '支付成功'],
])('a payment of %s that the servers turn out to have is done', async (name, text) => {
  jest.spyOn(wechat, 'pay').mockImplementation(async (order) => {
    await fetch((order.sandbox as { notifyUrl: string }).notifyUrl, { method: 'POST' });
    throw new Error('微信返回错误');
  });
  const pay = await cases.find(([title]) => title === name)![2]();
  await pay();
  expect(told()).toBe(text);
});
