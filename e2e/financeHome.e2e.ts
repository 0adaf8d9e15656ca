import { expect, test } from './app';
import {
  button,
  checkScreen,
  expectHeading,
  expectText,
  lastButton,
  openAsStaff,
  openRoute,
  sentParams,
  tab,
} from './steps';

const summary = 'earning/summary';
const add = 'settlement-record/add';
const errorReply = { code: 500, message: '服务器开小差了' };

test('the finance home shows the selected days, and ignores a late response for earlier ones', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000004');
  await openRoute(page, 'Financy');
  await checkScreen(page, '线上支付');
  expect(sentParams(app, summary)).toMatchObject([
    {
      from: '2026-05-01 00:00:00',
      to: '2026-05-31 23:59:59',
      date_start: '2026-05-01',
      date_end: '2026-05-31',
      stadium_id: '104',
    },
  ]);
  await button(page, /^日收入情况/).click();
  await expectText(page, '指该时段每日完成的所有订单金额合计');
  await page.getByText('指该时段每日完成的').click();

  const release = app.sandbox.holdReplies(summary);
  await tab(page, '未来七天').click();
  await expectText(page, '预收入');
  await expect(page.getByText('线上支付')).toHaveCount(0);
  await tab(page, '自定义').click();
  await expect
    .poll(() => sentParams(app, summary).map(({ date_start }) => date_start))
    .toEqual(['2026-05-01', '2026-05-14', '2026-05-06']);
  release();
  await expect(page.getByRole('img', { name: /^每日收入：05\.06/ })).toBeVisible();
  await button(page, '开始时间 2026.05.06').click();
  await checkScreen(page, '确定');
});

test('a failed request is not shown as a month without income, and a loss keeps its minus sign', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000004');
  app.sandbox.reply(summary, errorReply);
  await openRoute(page, 'Financy');
  await checkScreen(page, '加载失败');
  await expect(page.getByText('暂无收益')).toHaveCount(0);
  app.sandbox.reply(summary, () => ({
    month_summary: { total_money: '-50' },
    day_summary: { items: [{ key: '05.01', value: '-0.5' }] },
    pie_summary: { items: [{ key: '订场', value: '0', rate: 0, color: '#008CFE' }] },
  }));
  await button(page, '重试').click();
  await expectText(page, '-0.50');
  await expectText(page, '订场 0%');
  await checkScreen(page, '暂无收益');
});

test('the overview leads to the turnover page, whose rows lead to their orders', async ({ app, page }) => {
  await app.openAndSignIn('13800000004');
  await openRoute(page, 'Settlement');
  await checkScreen(page, '线上支付');
  await button(page, /待结算\(元\)/)
    .last()
    .click();
  await expectHeading(page, '营业额');
  await checkScreen(page, '订单日期 05.07-05.13');
  await button(page, /^Kovan订单/).click();
  await expectHeading(page, 'Kovan订单');
  await expect.poll(() => sentParams(app, 'bill/list-kovan')[0]?.from_time).toBe('2026-05-07 00:00:00');
  await button(page, '返回').click();
  await button(page, /^会员充值/).click();
  await expect
    .poll(() => sentParams(app, 'payment/list-stadium-recharge')[0]?.from_time)
    .toBe('2026-05-07 00:00:00');
});

test('a manager without a bank card can add one, and a double tap requests only one settlement', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000004');
  await openRoute(page, 'Settlement');
  await button(page, /^去结算/).click();
  await checkScreen(page, '待结算日期 05.01-05.31');
  await button(page, '申请结算').click();
  await checkScreen(page, '确认银行卡号');
  await button(page, /^开户银行/).click();
  await lastButton(page, '确定').click();
  await page.getByLabel('银行卡号', { exact: true }).fill('6222000011112222');
  await page.getByLabel('确认银行卡号').fill('6222000011112222');
  await page.getByLabel('持卡人姓名').fill('陈小云');
  await button(page, '提交绑定').click();
  await expectHeading(page, '结算');
  await checkScreen(page, '6222000011112222');

  const release = app.sandbox.holdReplies(add);
  await button(page, '确认结算').dblclick();
  await expectText(page, '正在提交中...');
  release();
  await checkScreen(page, '转出成功');
  expect(sentParams(app, add)).toMatchObject([{ fee: 0, payee_name: '陈小云', payee_bank_id: 1 }]);
  await button(page, '返回').click();
  await expectHeading(page, '财务');

  await openRoute(page, 'UnSettlement');
  await button(page, '历史账单').click();
  await checkScreen(page, '结算日期 05.13');
  await expectText(page, `${sentParams(app, add)[0].earning / 100}.`);
});

test('staff without the permission cannot request a settlement', async ({ app, page }) => {
  await openAsStaff(app);
  await expect(page.getByLabel('添加订场')).toBeVisible();
  app.sandbox.reply('stadium-manager-bank/list', () => [{ id: 1, card_no: '6222', card_name: '李' }]);
  await openRoute(page, 'SettlementCheck');
  await expectText(page, '收款帐号');
  await button(page, '确认结算').click();
  await expectText(page, '无权限访问');
  expect(sentParams(app, add)).toEqual([]);
});
