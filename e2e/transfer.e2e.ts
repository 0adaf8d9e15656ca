import type { Page } from '@playwright/test';
import { routes } from '../sandbox/areas';
import { setAccountState } from '../sandbox/areas/finance/account';
import { type Payout, payoutOf } from '../sandbox/areas/finance/payout';
import { pushMessage } from '../sandbox/areas/messages/push';
import type { Call } from '../sandbox/types';
import { type App, expect, test } from './app';
import {
  agree,
  back,
  button,
  checkScreen,
  enterWithPayout,
  expectHeading,
  expectText,
  expectToast,
  openAsStaff,
  openPush,
  openRoute,
  sentParams,
  showTab,
  stack,
  tapTwice,
} from './steps';

const [detail, add] = ['settlement-record/item-detail', 'settlement-record/add'];
const total = (page: Page) => button(page, /合计/).first();

async function openStatement(app: App, ...payout: [number, Payout['obstacle']?]) {
  await enterWithPayout(app, ...payout);
  await openRoute(app.page, 'AccountTobeSettledNew');
  await expectText(app.page, '订场收入');
}

test('a transfer from the AI tab to the bank card is requested only once, despite double taps', async ({
  app,
  page,
}) => {
  await enterWithPayout(app, 0);
  await showTab(page, 'Zuvek机器人');
  await button(page, '结算转出').click();
  await checkScreen(page, '订场收入');
  await button(page, /^第三方支付手续费/).click();
  await expectText(page, '付款手续费');
  await total(page).click();
  await checkScreen(page, '结算后可转出金额 = 场馆原营业额 + 其它');
  await page.keyboard.press('Escape');
  await button(page, /^普通订单/).click();
  await expectHeading(page, '普通订单');
  await page.goBack();

  await button(page, '提交转出').dblclick();
  await checkScreen(page, '中国工商银行');
  await button(page, '提交').dblclick();
  await checkScreen(page, '第三方受理中');
  expect(sentParams(app, add)).toMatchObject([
    { stadium_id: 104, payee_bank_card_no: '6222020200012345678' },
  ]);
  await button(page, '我知道了').click();
  await expect.poll(() => stack(page)).not.toContain('Settle');
});

test('an order opened from a push message stays open while the success dialog of a transfer closes', async ({
  app,
  page,
}) => {
  await openStatement(app, 0);
  await button(page, '提交转出').click();
  await button(page, '提交').click();
  await expectText(page, '第三方受理中');
  await openPush(app, '新订单', 104);
  await expectText(page, '订单编号');
  await page.waitForTimeout(500);
  expect((await stack(page))?.at(-1)).toBe('BillDetail');
});

test('a manager who has not set up a bank account is led there, and back to the transfer', async ({
  app,
  page,
}) => {
  const { world } = app.sandbox;
  setAccountState(world, world.venue(104)!, 'unbound');
  await openStatement(app, 0);
  await button(page, '提交转出').click();
  await checkScreen(page, '请先完成收款设置');
  await button(page, '请先完成收款设置').click();
  await expectText(page, '银行卡收款');
  setAccountState(world, world.venue(104)!, 'bound');
  await back(page);
  await expectText(page, '中国工商银行');
  await button(page, '提交').click();
  await expectText(page, '第三方受理中');
});

test('a transfer cannot be submitted before the payee is shown', async ({ app, page }) => {
  const payee = 'settlement-record/pre-add';
  await openStatement(app, 0);
  app.sandbox.reply(payee, { code: 400, message: '服务器繁忙' });
  const release = app.sandbox.holdReplies(payee);
  await button(page, '提交转出').click();
  await expect(button(page, '提交')).toBeDisabled();
  release();
  await expectText(page, '服务器繁忙');
  app.sandbox.reply(payee);
  await tapTwice(button(page, '提交'));
  await expectText(page, '中国工商银行');
  await expect(button(page, '提交')).toBeEnabled();
  expect(sentParams(app, add)).toEqual([]);
});

test('a transfer whose response was lost is not requested again', async ({ app, page }) => {
  await openStatement(app, 3);
  app.sandbox.reply(add, (call: Call) => {
    routes[`POST ${add}`]!(call);
    throw new Error('The line broke');
  });
  await button(page, '提交转出').click();
  await expectText(page, '收款支付宝个人账户');
  await button(page, '提交').click();
  await expectText(page, '上一次提交可能已受理');
  await button(page, '确定').click();
  await expect(total(page)).toContainText('合计0.00');
  await button(page, '提交转出').click();
  await expectText(page, '暂无入账金额');
  expect(sentParams(app, add)).toHaveLength(1);
});

test('after a lost response, neither the statement nor the card on the AI tab offers the money again', async ({
  app,
  page,
}) => {
  await enterWithPayout(app, 0);
  await showTab(page, 'Zuvek机器人');
  const card = page.getByRole('tabpanel', { name: 'Zuvek机器人' });
  await button(page, '结算转出').click();
  await expectText(page, '订场收入');
  const [dueAmount] = (await total(page).textContent())!.match(/\d+\.\d\d/)!;
  app.sandbox.reply(add, (call: Call) => {
    routes[`POST ${add}`]!(call);
    throw new Error('The line broke');
  });
  await button(page, '提交转出').click();
  await button(page, '提交').click();
  await checkScreen(page, '上一次提交可能已受理');
  await button(page, '确定').click();
  await expect(total(page)).toContainText('合计0.00');
  await page.goBack();
  await expect(card).toContainText('场馆账户');
  await expect(card).not.toContainText(dueAmount);
});

test('reloading the confirmation of a transfer leads back to the statement', async ({ app, page }) => {
  await openStatement(app, 0);
  await button(page, '提交转出').click();
  await expectHeading(page, '转出确认');
  await page.reload();
  await expectText(page, '订场收入');
  expect(await stack(page)).not.toContain('Settle');
});

test('reloading the confirmation does not turn the transfer into a withdrawal from the wallet', async ({
  app,
  page,
}) => {
  await openStatement(app, 1);
  await button(page, '提交转出').click();
  await expectHeading(page, '转出确认');
  await page.reload();
  await expectText(page, '订场收入');
  expect(await stack(page)).toEqual(['AccountTobeSettledNew']);
});

test('a transfer to WeChat links the account, asks for confirmation, and can exceed the daily limit', async ({
  app,
  page,
}) => {
  app.sandbox.world.users[3].wechat_openid = '';
  await openStatement(app, 1, 'limit');
  await button(page, '提交转出').click();
  await expect(page.getByRole('textbox', { name: '转出金额' })).not.toBeEditable();
  await checkScreen(page, '微信零钱');
  await button(page, '立即转出').click();
  await button(page, '立即绑定').click();
  await button(page, /成功/).click();
  await expectText(page, '确认转出?');
  await button(page, '确定').dblclick();
  await checkScreen(page, '今日您已提现10次了！');
  await button(page, '确定继续').dblclick();
  await expectText(page, '提现成功');
  expect(sentParams(app, add)).toMatchObject([{ is_force: 0 }, { is_force: 1 }]);
  await expect.poll(() => stack(page)).not.toContain('CashOutPage');
});

test('a transfer that succeeds while another screen is on top is not offered again', async ({
  app,
  page,
}) => {
  await openStatement(app, 1);
  await button(page, '提交转出').click();
  const release = app.sandbox.holdReplies(add);
  await button(page, '立即转出').click();
  await agree(page);
  await expect.poll(() => sentParams(app, add).length).toBe(1);
  await openPush(app, '新订单', 104);
  await expectText(page, '订单编号');
  release();
  await expectToast(page, '提现成功');
  await page.goBack();
  await expect(button(page, '立即转出')).toBeDisabled();
});

test("reaching the withdrawal limit of the venue's account does not sign the manager out", async ({
  app,
  page,
}) => {
  await enterWithPayout(app, 1, 'limit');
  await openRoute(page, 'CashOutPage', { isMerchant: true });
  await button(page, /全部转出/).click();
  await button(page, '立即转出').click();
  await checkScreen(page, '返还至微信');
  await button(page, '确定返还').click();
  await button(page, '确定继续').click();
  await expectText(page, '提现成功');
  expect(sentParams(app, 'withdraw/merchant-towechat')).toMatchObject([
    { amount: '90402', is_force: '0' },
    { amount: '90402', is_force: '1', stadium_id: '104' },
  ]);
});

test('a transfer that is blocked by a missing invoice says what to do first', async ({ app, page }) => {
  await openStatement(app, 0, 'invoice');
  await button(page, '提交转出').click();
  await checkScreen(page, '请先上传发票');
  await expect(button(page, '立即上传')).toBeVisible();
  expect(sentParams(app, 'settlement-record/pre-add')).toEqual([]);
});

test('a deposit that is too low for a transfer can be topped up, and the transfer then continues', async ({
  app,
  page,
}) => {
  await openStatement(app, 0, 'deposit');
  await button(page, '提交转出').click();
  await button(page, '去充值').click();
  await page.getByRole('checkbox').click();
  await button(page, '确认').click();
  await page.getByRole('textbox', { name: '充值金额' }).fill('100');
  await button(page, '立即充值').click();
  await button(page, /成功/).click();
  await expectText(page, '充值成功');
  await button(page, '提交转出').click();
  await expectHeading(page, '转出确认');
});

test("switching to another venue closes an open confirmation, and shows that venue's statement", async ({
  app,
  page,
}) => {
  await app.open();
  await app.agree();
  await app.signIn();
  await page.getByText('城东羽毛球俱乐部').click();
  await showTab(page, 'Zuvek机器人');
  await button(page, '结算转出').click();
  await expectText(page, '订场收入');
  await button(page, '提交转出').click();
  await expectText(page, '中国工商银行');
  const alarm = pushMessage(app.sandbox.world, '门禁报警', 101);
  await page.evaluate((message) => (window as any).kovanSimulation.emit('push.open', message), alarm);
  await expect.poll(() => stack(page)).not.toContain('Settle');
  await expect.poll(() => sentParams(app, 'stadium/info').at(-1)?.stadium_id).toBe('101');
  await openRoute(page, 'Settle');
  await expectText(page, '订场收入');
  expect([sentParams(app, detail).at(-1)?.stadium_id, sentParams(app, add)]).toEqual(['101', []]);
});

test('staff without the permission see no statement', async ({ app, page }) => {
  await openAsStaff(app);
  await expect(page).toHaveURL(/HomeTab$/);
  await app.open('/AccountTobeSettledAI');
  await expectToast(page, '无权限访问');
  await openRoute(page, 'WechatStadiumManagePage');
  await expectText(page, '-- 元');
  expect(sentParams(app, detail)).toEqual([]);
});

test("last month's fees stay due after a cancelled payment, and are paid only once", async ({
  app,
  page,
}) => {
  app.sandbox.world.venue(102)!.staff = [{ user: 2, role_id: 2, role_name: '馆长' }];
  app.sandbox.world.venue(103)!.staff = [];
  payoutOf(app.sandbox.world, 102).settle_type = 2;
  await app.openAndSignIn('13800000002');
  await openRoute(page, 'AccountTobeSettledNew');
  await checkScreen(page, '时间：2026.04');
  await button(page, '支付费用').click();
  await button(page, /取消/).click();
  await expectText(page, '支付失败');
  await button(page, '支付费用').click();
  await button(page, /成功/).click();
  await expect.poll(() => stack(page)).not.toContain('AccountTobeSettledNew');
  await openRoute(page, 'AccountTobeSettledNew');
  await expectText(page, '时间：2026.05');
  await expect(button(page, '支付费用(次月7日前支付)')).toBeDisabled();
});

test('a monthly statement can be retried after a failure, and shows 300 lines and a loss', async ({
  app,
  page,
}) => {
  await enterWithPayout(app, 6);
  const lines = Array.from({ length: 300 }, (_, at) => ({ name: `第${at + 1}行`, value: '-1.00元' }));
  const items = [
    { name: '费用', code: 'deduct' },
    { name: '其它', value: '-300.00', items: lines },
  ];
  app.sandbox.reply(detail, { code: 200 }, { code: 200, data: { items, settle_money: -30000 } });
  await showTab(page, 'Zuvek机器人');
  await button(page, '结算转出').click();
  await expectHeading(page, '待结算对账单');
  await expectText(page, '获取数据失败');
  await button(page, '重试').click();
  await expect(total(page)).toContainText(/^到账金额.*合计-300.00/);
  await expect(page.getByText('第300行')).toBeAttached();
  await expect(page.getByText('费用', { exact: true })).toHaveCount(0);
  await button(page, '银行卡结算转出').click();
  await expectText(page, '暂无入账金额');
  await page.reload();
  await expectHeading(page, '待结算对账单');
  await expectText(page, '银行卡结算转出');
});
