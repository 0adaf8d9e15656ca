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
  enterPaidBy,
  inspect,
  openAsStaff,
  openRoute,
  sees,
  seesHeading,
  sent,
  showTab,
  stack,
  tap,
  tapTwice,
  told,
} from './steps';

const [detail, add] = ['settlement-record/item-detail', 'settlement-record/add'];
const total = (page: Page) => button(page, /合计/).first();

async function openStatement(app: App, ...payout: [number, Payout['obstacle']?]) {
  await enterPaidBy(app, ...payout);
  await openRoute(app.page, 'AccountTobeSettledNew');
  await sees(app.page, '订场收入');
}

test("from the AI tab's card to the bank card, once", async ({ app, page }) => {
  await enterPaidBy(app, 0);
  await showTab(page, 'Zuvek机器人');
  await button(page, '结算转出').click();
  await inspect(page, '订场收入');
  await button(page, /^第三方支付手续费/).click();
  await sees(page, '付款手续费');
  await total(page).click();
  await inspect(page, '结算后可转出金额 = 场馆原营业额 + 其它');
  await page.keyboard.press('Escape');
  await button(page, /^普通订单/).click();
  await seesHeading(page, '普通订单');
  await page.goBack();

  await button(page, '提交转出').dblclick();
  await inspect(page, '中国工商银行');
  await button(page, '提交').dblclick();
  await inspect(page, '第三方受理中');
  expect(sent(app, add)).toMatchObject([{ stadium_id: 104, payee_bank_card_no: '6222020200012345678' }]);
  await button(page, '我知道了').click();
  await expect.poll(() => stack(page)).not.toContain('Settle');
});

test('a tapped order stays when the success of a transfer closes for it', async ({ app, page }) => {
  await openStatement(app, 0);
  await button(page, '提交转出').click();
  await button(page, '提交').click();
  await sees(page, '第三方受理中');
  await tap(app, '新订单', 104);
  await sees(page, '订单编号');
  await page.waitForTimeout(500);
  expect((await stack(page))?.at(-1)).toBe('BillDetail');
});

test('whoever has not said where to is led there, and back to the transfer', async ({ app, page }) => {
  const { world } = app.sandbox;
  setAccountState(world, world.venue(104)!, 'unbound');
  await openStatement(app, 0);
  await button(page, '提交转出').click();
  await inspect(page, '请先完成收款设置');
  await button(page, '请先完成收款设置').click();
  await sees(page, '银行卡收款');
  setAccountState(world, world.venue(104)!, 'bound');
  await back(page);
  await sees(page, '中国工商银行');
  await button(page, '提交').click();
  await sees(page, '第三方受理中');
});

test('nothing is transferred before the payee has shown', async ({ app, page }) => {
  const payee = 'settlement-record/pre-add';
  await openStatement(app, 0);
  app.sandbox.reply(payee, { code: 400, message: '服务器繁忙' });
  const release = app.sandbox.hold(payee);
  await button(page, '提交转出').click();
  await expect(button(page, '提交')).toBeDisabled();
  release();
  await sees(page, '服务器繁忙');
  app.sandbox.reply(payee);
  await tapTwice(button(page, '提交'));
  await sees(page, '中国工商银行');
  await expect(button(page, '提交')).toBeEnabled();
  expect(sent(app, add)).toEqual([]);
});

test('a transfer whose answer is lost is not posted again', async ({ app, page }) => {
  await openStatement(app, 3);
  app.sandbox.reply(add, (call: Call) => {
    routes[`POST ${add}`]!(call);
    throw new Error('The line broke');
  });
  await button(page, '提交转出').click();
  await sees(page, '收款支付宝个人账户');
  await button(page, '提交').click();
  await sees(page, '上一次提交可能已受理');
  await button(page, '确定').click();
  await expect(total(page)).toContainText('合计0.00');
  await button(page, '提交转出').click();
  await sees(page, '暂无入账金额');
  expect(sent(app, add)).toHaveLength(1);
});

test('after a lost answer, statement and card no longer offer the money', async ({ app, page }) => {
  await enterPaidBy(app, 0);
  await showTab(page, 'Zuvek机器人');
  const card = page.getByRole('tabpanel', { name: 'Zuvek机器人' });
  await button(page, '结算转出').click();
  await sees(page, '订场收入');
  const [due] = (await total(page).textContent())!.match(/\d+\.\d\d/)!;
  app.sandbox.reply(add, (call: Call) => {
    routes[`POST ${add}`]!(call);
    throw new Error('The line broke');
  });
  await button(page, '提交转出').click();
  await button(page, '提交').click();
  await inspect(page, '上一次提交可能已受理');
  await button(page, '确定').click();
  await expect(total(page)).toContainText('合计0.00');
  await page.goBack();
  await expect(card).toContainText('场馆账户');
  await expect(card).not.toContainText(due);
});

test('a confirmation without a statement leads to the statement', async ({ app, page }) => {
  await openStatement(app, 0);
  await button(page, '提交转出').click();
  await seesHeading(page, '转出确认');
  await page.reload();
  await sees(page, '订场收入');
  expect(await stack(page)).not.toContain('Settle');
});

test("a reload doesn't turn a statement's transfer into a withdrawal from the wallet", async ({
  app,
  page,
}) => {
  await openStatement(app, 1);
  await button(page, '提交转出').click();
  await seesHeading(page, '转出确认');
  await page.reload();
  await sees(page, '订场收入');
  expect(await stack(page)).toEqual(['AccountTobeSettledNew']);
});

test('to WeChat change: binds, asks, and goes past the limit', async ({ app, page }) => {
  app.sandbox.world.users[3].wechat_openid = '';
  await openStatement(app, 1, 'limit');
  await button(page, '提交转出').click();
  await expect(page.getByRole('textbox', { name: '转出金额' })).not.toBeEditable();
  await inspect(page, '微信零钱');
  await button(page, '立即转出').click();
  await button(page, '立即绑定').click();
  await button(page, /成功/).click();
  await sees(page, '确认转出?');
  await button(page, '确定').dblclick();
  await inspect(page, '今日您已提现10次了！');
  await button(page, '确定继续').dblclick();
  await sees(page, '提现成功');
  expect(sent(app, add)).toMatchObject([{ is_force: 0 }, { is_force: 1 }]);
  await expect.poll(() => stack(page)).not.toContain('CashOutPage');
});

test('a transfer that ends while a message is read is not offered again', async ({ app, page }) => {
  await openStatement(app, 1);
  await button(page, '提交转出').click();
  const release = app.sandbox.hold(add);
  await button(page, '立即转出').click();
  await agree(page);
  await expect.poll(() => sent(app, add).length).toBe(1);
  await tap(app, '新订单', 104);
  await sees(page, '订单编号');
  release();
  await told(page, '提现成功');
  await page.goBack();
  await expect(button(page, '立即转出')).toBeDisabled();
});

test("the limit of the venue's account signs nobody out", async ({ app, page }) => {
  await enterPaidBy(app, 1, 'limit');
  await openRoute(page, 'CashOutPage', { isMerchant: true });
  await button(page, /全部转出/).click();
  await button(page, '立即转出').click();
  await inspect(page, '返还至微信');
  await button(page, '确定返还').click();
  await button(page, '确定继续').click();
  await sees(page, '提现成功');
  expect(sent(app, 'withdraw/merchant-towechat')).toMatchObject([
    { amount: '90402', is_force: '0' },
    { amount: '90402', is_force: '1', stadium_id: '104' },
  ]);
});

test('a blocked check says what to do first', async ({ app, page }) => {
  await openStatement(app, 0, 'invoice');
  await button(page, '提交转出').click();
  await inspect(page, '请先上传发票');
  await expect(button(page, '立即上传')).toBeVisible();
  expect(sent(app, 'settlement-record/pre-add')).toEqual([]);
});

test('a low deposit is topped up from the check, and the transfer goes on', async ({ app, page }) => {
  await openStatement(app, 0, 'deposit');
  await button(page, '提交转出').click();
  await button(page, '去充值').click();
  await page.getByRole('checkbox').click();
  await button(page, '确认').click();
  await page.getByRole('textbox', { name: '充值金额' }).fill('100');
  await button(page, '立即充值').click();
  await button(page, /成功/).click();
  await sees(page, '充值成功');
  await button(page, '提交转出').click();
  await seesHeading(page, '转出确认');
});

test('another venue takes an open confirmation away, and shows its own statement', async ({ app, page }) => {
  await app.open();
  await app.agree();
  await app.signIn();
  await page.getByText('城东羽毛球俱乐部').click();
  await showTab(page, 'Zuvek机器人');
  await button(page, '结算转出').click();
  await sees(page, '订场收入');
  await button(page, '提交转出').click();
  await sees(page, '中国工商银行');
  const alarm = pushMessage(app.sandbox.world, '门禁报警', 101);
  await page.evaluate((message) => (window as any).kovanSimulation.emit('push.open', message), alarm);
  await expect.poll(() => stack(page)).not.toContain('Settle');
  await expect.poll(() => sent(app, 'stadium/info').at(-1)?.stadium_id).toBe('101');
  await openRoute(page, 'Settle');
  await sees(page, '订场收入');
  expect([sent(app, detail).at(-1)?.stadium_id, sent(app, add)]).toEqual(['101', []]);
});

test('staff without the right see no statement', async ({ app, page }) => {
  await openAsStaff(app);
  await expect(page).toHaveURL(/HomeTab$/);
  await app.open('/AccountTobeSettledAI');
  await told(page, '无权限访问');
  await openRoute(page, 'WechatStadiumManagePage');
  await sees(page, '-- 元');
  expect(sent(app, detail)).toEqual([]);
});

test("last month's fees stay owed after a cancel, and are paid once", async ({ app, page }) => {
  app.sandbox.world.venue(102)!.staff = [{ user: 2, role_id: 2, role_name: '馆长' }];
  app.sandbox.world.venue(103)!.staff = [];
  payoutOf(app.sandbox.world, 102).settle_type = 2;
  await app.enter('13800000002');
  await openRoute(page, 'AccountTobeSettledNew');
  await inspect(page, '时间：2026.04');
  await button(page, '支付费用').click();
  await button(page, /取消/).click();
  await sees(page, '支付失败');
  await button(page, '支付费用').click();
  await button(page, /成功/).click();
  await expect.poll(() => stack(page)).not.toContain('AccountTobeSettledNew');
  await openRoute(page, 'AccountTobeSettledNew');
  await sees(page, '时间：2026.05');
  await expect(button(page, '支付费用(次月7日前支付)')).toBeDisabled();
});

test("a month's statement: failed, then 300 lines with a loss", async ({ app, page }) => {
  await enterPaidBy(app, 6);
  const lines = Array.from({ length: 300 }, (_, at) => ({ name: `第${at + 1}行`, value: '-1.00元' }));
  const items = [
    { name: '费用', code: 'deduct' },
    { name: '其它', value: '-300.00', items: lines },
  ];
  app.sandbox.reply(detail, { code: 200 }, { code: 200, data: { items, settle_money: -30000 } });
  await showTab(page, 'Zuvek机器人');
  await button(page, '结算转出').click();
  await seesHeading(page, '待结算对账单');
  await sees(page, '获取数据失败');
  await button(page, '重试').click();
  await expect(total(page)).toContainText(/^到账金额.*合计-300.00/);
  await expect(page.getByText('第300行')).toBeAttached();
  await expect(page.getByText('费用', { exact: true })).toHaveCount(0);
  await button(page, '银行卡结算转出').click();
  await sees(page, '暂无入账金额');
  await page.reload();
  await seesHeading(page, '待结算对账单');
  await sees(page, '银行卡结算转出');
});
