import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { reloadUser } from '@/stores/accounts/profile';
import { addMyAccountPlatformBalance } from '@/stores/payments/walletRefresh';
import { publicUser } from '../../../../sandbox/areas/accounts/signIn';
import { settled, signedIn, told, useSandbox } from '../../../../sandbox/testing';
import { CashOut, type Source } from './CashOut';

const sandbox = useSandbox();
assembleStores();

const [plain, merchant] = ['withdraw/towechat', 'withdraw/merchant-towechat'];

async function typed(text: string, source: Source = 'wallet', fen = 600_000) {
  const user = signedIn(sandbox(), 1);
  Object.assign(user, { wechat_openid: 'bound', withdraw_money: fen, merchant_balance: fen });
  rootStore.user.setInfo(publicUser(user) as any);
  rootStore.stadium.setInfo({ id: 102 });
  const cashOut = new CashOut(source);
  if (text === '全部') cashOut.takeAll();
  else cashOut.typed = text;
  await cashOut.submit();
  return cashOut;
}

it.each([
  ['19.99', 600_000, '1999'],
  ['全部', 110, '110'],
  ['5000', 600_000, '500000'],
])('%s of %d fen sends %s, once', async (text, fen, amount) => {
  const refreshed = jest.fn();
  const stop = addMyAccountPlatformBalance(refreshed);
  const cashOut = await typed(text, 'wallet', fen);
  await Promise.all([cashOut.withdraw(), cashOut.withdraw()]);
  await cashOut.withdraw();
  stop();
  expect(sandbox().sent(plain)).toMatchObject([{ params: { amount, withdraw_type: '1' } }]);
  expect([told(), refreshed.mock.calls.length]).toEqual(['返还成功', 1]);
});

it.each([
  ['0.1 + 0.2', '请确认"转出金额"是否填写正确'],
  ['1.005', '请确认"转出金额"是否填写正确'],
  ['0.99', '最小转出金额为1.00元'],
  ['5000.01', '最大转出金额为5000.00元'],
  ['6000.01', undefined],
])('%s is refused with %s', async (text, toast) => {
  const { isConfirming } = await typed(text);
  expect([isConfirming, told()]).toEqual([false, toast]);
});

it("takes a reply without data from the venue's account as a failure", async () => {
  const cashOut = await typed('10', 'merchant');
  sandbox().reply(merchant, { code: 200 });
  await cashOut.withdraw();
  expect([cashOut.isConfirming, told()]).toEqual([true, '提现失败，请稍后再试']);
});

it.each([
  [0, 2],
  [1000, 1],
])('after no answer and %d fen gone, has sent %d in all', async (gone, count) => {
  const cashOut = await typed('10');
  sandbox().reply(plain, new TypeError('offline'));
  await cashOut.withdraw();
  sandbox().world.users[0].withdraw_money -= gone;
  sandbox().reply(plain);
  await cashOut.withdraw();
  await settled();
  expect(sandbox().sent(plain)).toHaveLength(count);
});

describe('a try whose answer is lost although the money has left', () => {
  async function lost() {
    const cashOut = await typed('10');
    sandbox().reply(plain, new TypeError('offline'));
    await cashOut.withdraw();
    sandbox().world.users[0].withdraw_money -= 1000;
    sandbox().reply(plain);
    return cashOut;
  }

  it.each([
    ['the former balance', 1, false],
    ['the new balance', 2, true],
  ])('and one from a page that opens with %s make %i', async (_, count, isReloaded) => {
    await lost();
    if (isReloaded) await reloadUser();
    const next = new CashOut('wallet');
    next.typed = '10';
    await next.submit();
    await next.withdraw();
    expect(sandbox().sent(plain)).toHaveLength(count);
  });

  it("isn't repeated while the balance can't be read, and the person keeps his role", async () => {
    const cashOut = await lost();
    rootStore.user.role_id = 2;
    sandbox().reply('stadium-user/info', { code: 400, message: '服务器忙' });
    await cashOut.withdraw();
    expect([sandbox().sent(plain).length, told(), rootStore.user.role_id]).toEqual([1, '服务器忙', 2]);
    sandbox().reply('stadium-user/info');
    await cashOut.withdraw();
    expect([sandbox().sent(plain).length, cashOut.isConfirming]).toEqual([1, false]);
  });
});
