import { rootStore } from 'kovan-state/rootStore';
import { storage } from 'kovan-util/storage';
import { assembleStores } from '@/app/stores';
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
  sandbox().reply(merchant, { code: 200, message: '操作成功' });
  await cashOut.withdraw();
  expect([cashOut.isConfirming, told()]).toEqual([true, '提现失败，请稍后再试']);
});

describe('a try whose answer is lost', () => {
  const asked = () => jest.spyOn(rootStore.alert, 'tapConfirmBase').mockResolvedValue(false);
  afterEach(() => jest.restoreAllMocks());

  it.each([
    ['wallet', plain, '返还成功', 0],
    ['merchant', merchant, '提现成功', 1],
  ] as const)('from the %s is done once the balance shows it', async (source, path, text, cards) => {
    const cashOut = await typed('10', source);
    sandbox().lose(path);
    await cashOut.withdraw();
    expect([told(), cashOut.isConfirming, sandbox().sent(path).length]).toEqual([text, false, 1]);
    // The settlement card shows the venue's account too.
    await settled();
    expect(sandbox().sent('stadium-statistics/business')).toHaveLength(cards);
  });

  it.each([
    ['the same page', false],
    ['a new start of the app', true],
  ])('and whose balance is no answer either is repeated on %s only after a question', async (_, restarts) => {
    const question = asked();
    let cashOut = await typed('10');
    sandbox().lose(plain);
    sandbox().reply('stadium-user/info', { code: 400, message: '服务器忙' });
    await cashOut.withdraw();
    expect(told()).toBe('未收到结果，可能已提交');
    if (restarts) {
      storage.forget();
      cashOut = await typed('20');
    }
    await cashOut.withdraw();
    expect([question.mock.calls.length, sandbox().sent(plain).length]).toEqual([1, 1]);
    question.mockResolvedValue(true);
    await cashOut.withdraw();
    expect(sandbox().sent(plain)).toHaveLength(2);
  });
});
