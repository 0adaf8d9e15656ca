import { rootStore } from 'kovan-state/rootStore';
import { storage } from 'kovan-util/storage';
import { assembleStores } from '@/app/stores';
import { addMyAccountPlatformBalance } from '@/stores/payments/walletRefresh';
import { publicUser } from '../../../../sandbox/areas/accounts/signIn';
import { currentToast, settled, signInAs, useSandbox } from '../../../../sandbox/testing';
import { CashOut, type MoneySource } from './CashOut';

const sandbox = useSandbox();
assembleStores();

const [walletPath, merchantPath] = ['withdraw/towechat', 'withdraw/merchant-towechat'];

async function submitAmount(text: string, source: MoneySource = 'wallet', fen = 600_000) {
  const user = signInAs(sandbox(), 1);
  Object.assign(user, { wechat_openid: 'bound', withdraw_money: fen, merchant_balance: fen });
  rootStore.user.setInfo(publicUser(user) as any);
  rootStore.stadium.setInfo({ id: 102 });
  const cashOut = new CashOut(source);
  if (text === '全部') cashOut.fillWholeAmount();
  else cashOut.typedAmount = text;
  await cashOut.submit();
  return cashOut;
}

it.each([
  ['19.99', 600_000, '1999'],
  ['全部', 110, '110'],
  ['5000', 600_000, '500000'],
])('withdrawing %s of %d fen sends %s, once', async (text, fen, amount) => {
  const refreshed = jest.fn();
  const stop = addMyAccountPlatformBalance(refreshed);
  const cashOut = await submitAmount(text, 'wallet', fen);
  await Promise.all([cashOut.withdraw(), cashOut.withdraw()]);
  await cashOut.withdraw();
  stop();
  expect(sandbox().sent(walletPath)).toMatchObject([{ params: { amount, withdraw_type: '1' } }]);
  expect([currentToast(), refreshed.mock.calls.length]).toEqual(['返还成功', 1]);
});

it.each([
  ['0.1 + 0.2', '请确认"转出金额"是否填写正确'],
  ['1.005', '请确认"转出金额"是否填写正确'],
  ['0.99', '最小转出金额为1.00元'],
  ['5000.01', '最大转出金额为5000.00元'],
  ['6000.01', undefined],
])('the amount %s is rejected with the toast %s', async (text, toast) => {
  const { isConfirming } = await submitAmount(text);
  expect([isConfirming, currentToast()]).toEqual([false, toast]);
});

it("treats a response without data for the venue's account as a failure", async () => {
  const cashOut = await submitAmount('10', 'merchant');
  sandbox().reply(merchantPath, { code: 200, message: '操作成功' });
  await cashOut.withdraw();
  expect([cashOut.isConfirming, currentToast()]).toEqual([true, '提现失败，请稍后再试']);
});

describe('a withdrawal whose response is lost', () => {
  const declineDialogs = () => jest.spyOn(rootStore.alert, 'tapConfirmBase').mockResolvedValue(false);
  afterEach(() => jest.restoreAllMocks());

  it.each([
    ['wallet', walletPath, '返还成功', 0],
    ['merchant', merchantPath, '提现成功', 1],
  ] as const)('from the %s counts as done once the balance shows it', async (source, path, text, cards) => {
    const cashOut = await submitAmount('10', source);
    sandbox().loseReply(path);
    await cashOut.withdraw();
    expect([currentToast(), cashOut.isConfirming, sandbox().sent(path).length]).toEqual([text, false, 1]);
    // A withdrawal from the venue's account also reloads the settlement card, which shows that account.
    await settled();
    expect(sandbox().sent('stadium-statistics/business')).toHaveLength(cards);
  });

  it.each([
    ['on the same page', false],
    ['even after a restart of the app', true],
  ])('and whose result cannot be checked is repeated only after asking, %s', async (_, restarts) => {
    const confirmMock = declineDialogs();
    let cashOut = await submitAmount('10');
    sandbox().loseReply(walletPath);
    sandbox().reply('stadium-user/info', { code: 400, message: '服务器忙' });
    await cashOut.withdraw();
    expect(currentToast()).toBe('未收到结果，可能已提交');
    if (restarts) {
      storage.forget();
      cashOut = await submitAmount('20');
    }
    await cashOut.withdraw();
    expect([confirmMock.mock.calls.length, sandbox().sent(walletPath).length]).toEqual([1, 1]);
    confirmMock.mockResolvedValue(true);
    await cashOut.withdraw();
    expect(sandbox().sent(walletPath)).toHaveLength(2);
  });
});
